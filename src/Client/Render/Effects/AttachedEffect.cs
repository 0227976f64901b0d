namespace Brakmoor.Client.Render.Effects;

/// <summary>An effect that follows a target without being its child, so it can outlive the target.</summary>
public abstract class AttachedEffect : VisualEffect
{
    /// <summary>Null when detached or once the target is destroyed.</summary>
    public Transform? AttachTarget { get => field.IfAlive(); private set; }

    public void Attach(Transform target)
    {
        AttachTarget = target;
        UpdatePosition();
    }

    public void Detach() => AttachTarget = null;

    // In the late update, after the target has moved.
    protected override void OnLateUpdate() => UpdatePosition();

    protected virtual void UpdatePosition()
    {
        if (AttachTarget is { } target)
            Transform.SetPositionAndRotation(target.Position, target.Rotation);
    }
}
