/*
 * Starts a pooled engine effect at EnginePoint on each enabling and stops it on disabling.
 */
namespace Brakmoor.Client.Render.Effects;

/// <summary>A rocket with its engine.</summary>
public sealed class RocketProjectileEffect : ProjectileEffect
{
    private RocketEngineEffect? _RocketEngineEffect;

    public required Transform EnginePoint { get; init; }
    public string RocketEngineEffectName { get; init; } = "";

    protected override void OnEnabled()
    {
        _RocketEngineEffect = RocketEngineEffectName == "" ? null : GetEffect<RocketEngineEffect>(RocketEngineEffectName);
        _RocketEngineEffect?.Attach(EnginePoint);
        _RocketEngineEffect?.Play();
    }

    protected override void OnDisabled()
    {
        // Stop also detaches the engine from this rocket. It may already have been destroyed,
        // hence the check.
        _RocketEngineEffect.IfAlive()?.Stop();
        _RocketEngineEffect = null;
    }
}
