namespace Brakmoor.Client.Toolbox;

/// <summary>Keeps its object from being mirrored by its parents.</summary>
public sealed class ResetInverseScale : Component
{
    protected override void OnStart() => Transform.LocalScale *= Vector3.CopySign(Vector3.One, Transform.LossyScale);
}

/// <summary>Keeps its object from being rotated by its parents.</summary>
public sealed class ResetRotation : Component
{
    public bool ResetEachFrame { get; set; }

    protected override void OnStart() => Transform.Rotation = Quaternion.Identity;

    protected override void OnUpdate()
    {
        if (ResetEachFrame)
            Transform.Rotation = Quaternion.Identity;
    }
}
