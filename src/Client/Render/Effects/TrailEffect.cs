namespace Brakmoor.Client.Render.Effects;

/// <summary>Draws trails behind a target. Once that is detached or gone, they fade and the effect ends.</summary>
public sealed class TrailEffect : AttachedEffect
{
    private List<TrailRenderer> _Trails = [];
    private float _Lifetime, _fadedFor;

    public TrailEffect() => Stock = 36;

    public override void Play()
    {
        base.Play();
        _fadedFor = 0;
        SetEmitting(true);
    }

    protected override void OnCreated()
    {
        _Trails = SceneObject.AllBelow<TrailRenderer>();
        _Lifetime = _Trails.Max(trail => trail.FadeTime);
    }

    protected override void OnUpdate()
    {
        if (AttachTarget != null)
            return;

        SetEmitting(false);
        _fadedFor += Clock.Delta;
        if (_fadedFor >= _Lifetime)
            Stop();
    }

    private void SetEmitting(bool isEmitting)
    {
        foreach (var trail in _Trails)
            trail.IsEmitting = isEmitting;
    }
}
