namespace Brakmoor.Client.Toolbox;

/// <summary>Follows another object without being its child.</summary>
public sealed class LinkTransform : Component
{
    /// <summary>In world space: it does not rotate with the target.</summary>
    public Vector3 Offset { get; set; }

    public bool IsInheritRotation { get; set; }

    public Transform? Target
    {
        get;
        set
        {
            field = value;
            if (HasObject)
                Follow();
        }
    }

    protected override void OnLateUpdate() => Follow();

    private void Follow()
    {
        if (!Target.IsAlive())
            return;

        Transform.Position = Target.Position + Offset;
        if (IsInheritRotation)
            Transform.Rotation = Target.Rotation;
    }
}
