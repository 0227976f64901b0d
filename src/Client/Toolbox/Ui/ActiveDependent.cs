namespace Brakmoor.Client.Toolbox;

/// <summary>Switches another object on and off with this component, or the other way round.</summary>
public sealed class ActiveDependent(SceneObject target, bool inverse = false) : Component
{
    protected override void OnEnabled() => target.IfAlive()?.IsActive = !inverse;

    protected override void OnDisabled() => target.IfAlive()?.IsActive = inverse;
}
