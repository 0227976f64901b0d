namespace Brakmoor.Client.Toolbox;

/// <summary>Deactivates its object once the components on it have been created.</summary>
public sealed class DeactivateSceneObjectOnStart : Component
{
    protected override void OnStart() => SceneObject.IsActive = false;
}
