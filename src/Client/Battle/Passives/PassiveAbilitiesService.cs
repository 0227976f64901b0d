/*
 * Applies chassis buffs once, when a vehicle is constructed, and separately drives a list of timed
 * effects from the engine's frame event. Effects enter the list through AddPassiveTimedEffect and
 * leave it when their time is up, when RemovePassiveTimedEffect is called or when their target
 * dies. Nothing happens before Load subscribes the handlers, and Unload must follow to release
 * them.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Vehicles;
using Common.Core.Features.Stats;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Gives every battle vehicle the class bonus of its chassis, and runs timed effects until they expire.</summary>
public sealed class PassiveAbilitiesService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly PassiveAbilityManagementService _PassiveAbilityManagementService = null!;

    private readonly List<IUpdatableEffect> _PassiveTimedEffects = [], _EffectsToRemoveBuffer = [];

    public void Load()
    {
        _SignalBus.Subscribe<VehicleConstructedSignal>(OnVehicleConstructed, this);
        _SignalBus.Subscribe<DamageableDiedSignal<VehicleController>>(OnVehicleDied, this);
        _EngineEventProvider.OnUpdate += UpdateEffects;
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        _EngineEventProvider.OnUpdate -= UpdateEffects;
    }

    public void AddPassiveTimedEffect(IUpdatableEffect effect)
    {
        _PassiveTimedEffects.Add(effect);
        effect.OnAdded();
    }

    public void RemovePassiveTimedEffect(IUpdatableEffect effect)
    {
        _PassiveTimedEffects.Remove(effect);
        effect.OnRemoved();
    }

    private void OnVehicleConstructed(VehicleConstructedSignal signal)
    {
        var vehicle = signal.VehicleController;
        string chassisId = _GameQueryService.IdConverter.GetVehicle(vehicle.Id).ChassisId;
        // A vehicle without a stats controller is skipped, and because of the null-conditional
        // call its buffs are not even looked up.
        vehicle.StatsController?.ApplyBuffs(_PassiveAbilityManagementService.GetChassisPassiveAbilityBuffs(chassisId));
    }

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> signal) =>
        _PassiveTimedEffects.RemoveAll(effect => effect.TargetVehicle == signal.Damageable.Id);

    private void UpdateEffects()
    {
        float deltaTime = _EngineEventProvider.World.Clock.Delta;
        foreach (var effect in _PassiveTimedEffects)
        {
            // Time is added before the update, so an effect still gets a full update in the frame
            // in which it expires. With a duration of 1 and frames of 0.4 it is updated at 0.4,
            // 0.8 and 1.2, then removed.
            effect.ElapsedTime += deltaTime;
            effect.Update(deltaTime);
            if (effect.ElapsedTime >= effect.Duration)
                _EffectsToRemoveBuffer.Add(effect);
        }

        // Removal waits for a second loop because changing the list inside the foreach above would
        // make its enumeration throw.
        foreach (var effect in _EffectsToRemoveBuffer)
            RemovePassiveTimedEffect(effect);

        _EffectsToRemoveBuffer.Clear();
    }
}
