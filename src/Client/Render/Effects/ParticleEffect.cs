namespace Brakmoor.Client.Render.Effects;

/// <summary>Plays its first particle system with its siblings and children, and stops when all have finished.</summary>
public class ParticleEffect : VisualEffect
{
    protected ParticleSystem MainParticleSystem => field ??= SceneObject.GetBelow<ParticleSystem>(includeInactive: true)
        ?? throw new InvalidOperationException($"{this} has no particle system.");

    public override void Play()
    {
        base.Play();
        MainParticleSystem.Play();
        OnParticleEffectStarted();
    }

    public override void Stop()
    {
        OnParticleEffectStopped();
        base.Stop();
    }

    protected override void OnUpdate()
    {
        if (MainParticleSystem.IsBusy())
            return;

        OnParticleEffectComplete();
        base.Stop();
    }

    protected virtual void OnParticleEffectStarted() { }

    /// <summary>Called when the effect is stopped early.</summary>
    protected virtual void OnParticleEffectStopped() { }

    /// <summary>Called when the particles have finished on their own.</summary>
    protected virtual void OnParticleEffectComplete() { }
}
