/*
 * Takes a pooled trail on each enabling and only detaches it on disabling, without stopping it. An
 * empty name means no trail.
 */
namespace Brakmoor.Client.Render.Effects;

/// <summary>A bullet with its tracer.</summary>
public sealed class BulletProjectileEffect : ProjectileEffect
{
    private TrailEffect? _TrailEffect;

    public string TrailEffectName { get; init; } = "";

    protected override void OnEnabled()
    {
        _TrailEffect = TrailEffectName == "" ? null : GetEffect<TrailEffect>(TrailEffectName);
        _TrailEffect?.Attach(Transform);
        _TrailEffect?.Play();
    }

    protected override void OnDisabled()
    {
        _TrailEffect?.Detach();
        _TrailEffect = null;
    }
}
