using Brakmoor.Client.Render.Audio;

namespace Brakmoor.Client.Render.Effects;

/// <summary>The flame, the smoke and the hiss behind a rocket. When it stops, the smoke is left to fade.</summary>
public sealed class RocketEngineEffect : AttachedEffect
{
    private TrailEffect? _TrailEffect;
    private AttachedParticleEffect? _ThrusterEffect;
    private AudioService? _audio;
    private LastingSound? _sound;

    public required string TrailEffectName { get; init; }

    /// <summary>Must be a looping effect; one that ended would be reused by another rocket.</summary>
    public required string ThrusterEffectName { get; init; }

    public required string SoundName { get; init; }

    public override void Play()
    {
        base.Play();
        _TrailEffect = GetEffect<TrailEffect>(TrailEffectName);
        _TrailEffect?.Attach(Transform);
        _TrailEffect?.Play();
        _ThrusterEffect = GetEffect<AttachedParticleEffect>(ThrusterEffectName);
        _ThrusterEffect?.SetTarget(Transform, resetPosAndRot: true);
        _ThrusterEffect?.Play();
        if (ContainerExtensions.GetDependencyIfReady(ref _audio))
            _sound ??= new LastingSound(_audio, SoundName);
    }

    public override void Stop()
    {
        Detach();
        _TrailEffect?.Detach();
        _ThrusterEffect.IfAlive()?.Stop();
        _TrailEffect = null;
        _ThrusterEffect = null;
        base.Stop();
    }

    protected override void OnUpdate() => _sound?.Keep(Transform.Position);

    protected override void OnDisabled() => _sound?.Stop(fade: false);
}
