namespace Brakmoor.Client.Render.Effects;

/// <summary>An effect that keeps to the place of a target without being its child, and so outlives it.</summary>
public abstract class AttachedEffect : VisualEffect
{
    /// <summary>None when it is detached, and once the target is destroyed.</summary>
    public Transform? AttachTarget { get => field.IfAlive(); private set; }

    public void Attach(Transform target)
    {
        AttachTarget = target;
        UpdatePosition();
    }

    public void Detach() => AttachTarget = null;

    // Late, when the target has made this frame's move.
    protected override void OnLateUpdate() => UpdatePosition();

    protected virtual void UpdatePosition()
    {
        if (AttachTarget is { } target)
            Transform.SetPositionAndRotation(target.Position, target.Rotation);
    }
}
