namespace Brakmoor.Client.Toolbox;

/// <summary>Lets the components of its object be created, and then switches the object off.</summary>
public sealed class DeactivateSceneObjectOnStart : Component
{
    protected override void OnStart() => SceneObject.IsActive = false;
}
