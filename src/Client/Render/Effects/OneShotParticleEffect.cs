namespace Brakmoor.Client.Render.Effects;

/// <summary>Attached particles that are not pooled: the effect is destroyed when it has played.</summary>
public sealed class OneShotParticleEffect : AttachedParticleEffect
{
    protected override void OnParticleEffectComplete() => SceneObject.Destroy();
}
