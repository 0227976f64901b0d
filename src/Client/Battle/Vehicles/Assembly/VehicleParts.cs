namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Loads required vehicle parts; throws if one is missing.</summary>
internal static class VehicleParts
{
    /// <summary>Instantiates a template under the parent, keeping the template's local position.</summary>
    public static T Spawn<T>(this IResourceLoaderService loader, string path, Transform? parent) where T : Component =>
        loader.LoadResourceOnScene<T>(path, parent?.SceneObject)
        ?? throw new InvalidOperationException($"There is no {typeof(T).Name} at \"{path}\".");

    public static SuspensionSetupData SetupOf(this IResourceLoaderService loader, string suspensionId) =>
        loader.LoadResource<SuspensionSetupConfig>(Path.FindSuspensionSetup(suspensionId))?.SetupData
        ?? throw new InvalidOperationException($"The suspension \"{suspensionId}\" has no setup.");
}
