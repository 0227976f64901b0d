namespace Brakmoor.Client.Render.Effects;

/// <summary>A line from a muzzle to a point. It ends when the muzzle is gone.</summary>
public abstract class LineEffect : AttachedEffect
{
    private Vector3 _Target;

    protected LineRenderer Line => field ??= SceneObject.Need<LineRenderer>();

    public virtual void SetTarget(Vector3 target)
    {
        _Target = target;
        UpdatePosition();
    }

    public override void Stop()
    {
        base.Stop();
        Detach();
    }

    protected override void OnUpdate()
    {
        if (AttachTarget == null)
            Stop();
    }

    protected override void UpdatePosition()
    {
        base.UpdatePosition();
        Line.Points = [Transform.Position, _Target];
    }
}
