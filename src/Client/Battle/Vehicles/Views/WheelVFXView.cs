using Brakmoor.Client.Render.Effects;
using QV.Gameplay.Vehicle.Drivetrain;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Links a visible wheel to its physics wheel for slip and dust effects.</summary>
public sealed class WheelVFXView : Component
{
    private WheelSlipEffect? _WheelSlipEffect;
    private AttachedParticleEffect? _WheelDustEffect;

    public bool BackWheel { get; private set; }
    public WheelController? WheelController { get; private set; }

    public void Setup(WheelController wheelController, bool backWheel)
    {
        WheelController = wheelController;
        BackWheel = backWheel;
    }

    public void AddSlipEffect(WheelSlipEffect effect)
    {
        _WheelSlipEffect = effect;
        effect.WheelController = WheelController;
        effect.WheelView = Transform;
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
