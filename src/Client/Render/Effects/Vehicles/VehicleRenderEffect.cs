using System.Collections;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Render.Effects;

/// <summary>Changes the look of a whole vehicle until it is reverted, with a burst of particles before and after.</summary>
public sealed class VehicleRenderEffect : VisualEffect
{
    private readonly Dictionary<Renderer, Material> _CachedVehicleMaterials = [];
    private VehicleController? _TargetVehicle;
    private Template? StartEffectTemplate, EndEffectTemplate;

    /// <summary>Raised when the look has changed.</summary>
    public event Action? OnFullEffect;

    /// <summary>Shared by all vehicles under this effect. Null hides the vehicle and its shadow instead.</summary>
    public Material? ReplaceMaterial { get; init; }

    /// <summary>Seconds from the start burst to the change of look.</summary>
    public float Delay { get; init; } = 0.3f;

    /// <summary>The templates must have an <see cref="AttachedParticleEffect"/> on their root.</summary>
    public void ApplyEffect(VehicleController affectedVehicle, Template? startEffectTemplate, Template? endEffectTemplate)
    {
        _TargetVehicle = affectedVehicle;
        StartEffectTemplate = startEffectTemplate;
        EndEffectTemplate = endEffectTemplate;
        Play();
    }

    /// <summary>Restores the look immediately, so that a wreck built in the same frame looks normal.</summary>
    public void RevertEffect() => Stop();

    public override void Stop()
    {
        base.Stop();
        PlayBurst(EndEffectTemplate);
        foreach (var (renderer, material) in _CachedVehicleMaterials)
        {
            renderer.IfAlive()?.Material = material;
            renderer.IfAlive()?.IsEnabled = true;
        }

        _CachedVehicleMaterials.Clear();
        _TargetVehicle = null;
    }

    protected override IEnumerator PlayTask()
    {
        PlayBurst(StartEffectTemplate);
        yield return Wait.Seconds(Delay);
        if (_TargetVehicle.IfAlive()?.View is not { } view)
            yield break;

        var shadow = ReplaceMaterial == null ? view.ShadowRenderersContainer?.Renderers : null;
        foreach (var renderer in view.AllRenderers.Concat(shadow ?? []).Where(renderer => renderer.IsEnabled))
        {
            _CachedVehicleMaterials[renderer] = renderer.Material;
            renderer.Material = ReplaceMaterial ?? renderer.Material;
            renderer.IsEnabled = ReplaceMaterial != null;
        }

        OnFullEffect?.Invoke();
    }

    private void PlayBurst(Template? template)
    {
        if (_TargetVehicle.IfAlive() is not { } vehicle || template?.Create<AttachedParticleEffect>() is not { } burst)
            return;

        burst.SceneObject.IsActive = false;
        burst.SetTarget(vehicle.Transform, resetPosAndRot: true);
        burst.Play();
    }
}
