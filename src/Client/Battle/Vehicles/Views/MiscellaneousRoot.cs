namespace QV.Common;

/// <summary>Where scene objects are parked that belong to no other hierarchy.</summary>
public sealed class MiscellaneousRoot : Component
{
    protected override void OnCreated() => SceneObject.Name = nameof(MiscellaneousRoot);
}
