namespace Brakmoor.Client.Render.Effects;

/// <summary>Particles that drift along with what was hit.</summary>
public sealed class InheritedVelocityEffect : ParticleEffect
{
    private float _Timer;

    public InheritedVelocityEffect() => Stock = 48;

    public Vector3 StartVelocity { get; set; }

    /// <summary>Computes the velocity from the elapsed seconds and the start velocity. Reset after each play.</summary>
    public Func<float, Vector3, Vector3>? VelocityTimeFunc { get; set; }

    protected override void OnFixedUpdate()
    {
        if (VelocityTimeFunc == null)
            return;

        _Timer += Clock.Step;
        Transform.Position += VelocityTimeFunc(_Timer, StartVelocity) * Clock.Step;
    }

    protected override void OnParticleEffectStarted() => _Timer = 0;

    protected override void OnParticleEffectComplete() => VelocityTimeFunc = null;
}
