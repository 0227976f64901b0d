namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Fetches what a vehicle cannot be built without; what is missing stops the build.</summary>
internal static class VehicleParts
{
    /// <summary>A new instance of a template, at the place that the template gives it within the parent.</summary>
    public static T Spawn<T>(this IResourceLoaderService loader, string path, Transform? parent) where T : Component =>
        loader.LoadResourceOnScene<T>(path, parent?.SceneObject)
        ?? throw new InvalidOperationException($"There is no {typeof(T).Name} at \"{path}\".");

    public static SuspensionSetupData SetupOf(this IResourceLoaderService loader, string suspensionId) =>
        loader.LoadResource<SuspensionSetupConfig>(Path.FindSuspensionSetup(suspensionId))?.SetupData
        ?? throw new InvalidOperationException($"The suspension \"{suspensionId}\" has no setup.");

    /// <summary>The first on a part or below it.</summary>
    public static T Need<T>(this SceneObject part) where T : class =>
        part.GetBelow<T>() ?? throw new InvalidOperationException($"{part.Path} has no {typeof(T).Name}.");
}
