namespace Brakmoor.Client.Render.Effects;

/// <summary>Plays its first particle system with all beside and beneath it, and ends when they have died out.</summary>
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

    /// <summary>It is cut short.</summary>
    protected virtual void OnParticleEffectStopped() { }

    /// <summary>It has died out by itself.</summary>
    protected virtual void OnParticleEffectComplete() { }
}
