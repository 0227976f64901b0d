namespace Brakmoor.Client.Render.Effects;

/// <summary>A line from a muzzle to a point. It ends when the muzzle is gone.</summary>
public abstract class LineEffect : AttachedEffect
{
    protected Vector3 Target { get; private set; }

    protected LineRenderer Line => field ??= SceneObject.Require<LineRenderer>();

    public void SetTarget(Vector3 target)
    {
        Target = target;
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
        Line.Points = [Transform.Position, Target];
    }
}
