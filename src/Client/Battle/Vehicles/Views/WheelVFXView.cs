namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Ties a visible wheel to its physics wheel, for the effects that it throws up.</summary>
public sealed class WheelVFXView : Component
{
    private WheelSlipEffect? _WheelSlipEffect;
    private AttachedParticleEffect? _WheelDustEffect;

    public bool BackWheel { get; private set; }
    public WheelController? WheelController { get; private set; }

    public void Setup(WheelController wheelController, bool backWheel) => (WheelController, BackWheel) = (wheelController, backWheel);

    public void AddSlipEffect(WheelSlipEffect effect)
    {
        _WheelSlipEffect = effect;
        (effect.WheelController, effect.WheelView) = (WheelController, Transform);
        effect.Play();
    }

    public void AddDustEffect(AttachedParticleEffect effect)
    {
        _WheelDustEffect = effect;
        effect.SetTarget((SceneObject.Parent ?? SceneObject).Transform, resetPosAndRot: true);
        effect.Play();
    }

    public void RemoveSlipEffect()
    {
        _WheelSlipEffect.IfAlive()?.Stop();
        _WheelSlipEffect = null;
    }

    public void RemoveDustEffect()
    {
        _WheelDustEffect.IfAlive()?.Stop();
        _WheelDustEffect = null;
    }

    protected override void OnDestroyed()
    {
        RemoveSlipEffect();
        RemoveDustEffect();
    }
}
