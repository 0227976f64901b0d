using System.Collections;
using Brakmoor.Client.Battle;
using Brakmoor.Client.Render.Audio;
using Gameplay.Abilities;
using QV.Gameplay.Vehicle;

namespace MorvelLib.SharedLogicClient.Gameplay.Abilities;

/// <summary>A handler that acts on its vehicle. It does nothing without one, and stops when the vehicle dies.</summary>
/// <typeparam name="T">Lists the objects with health that the ability creates.</typeparam>
public abstract class AbilityHandler<T> : AbilityHandler where T : DamageableDescriptorsProvider, new()
{
    [Dependency] protected readonly VehicleSpawnService _VehicleSpawnService = null!;
    [Dependency] protected readonly GameQueryService _GameQueryService = null!;
    [Dependency] protected readonly AbilitiesService _AbilitiesService = null!;
    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly AudioService _AudioService = null!;

    private bool _isActive;

    /// <summary>Null if the vehicle was not on the field when the handler was created, or has been destroyed since.</summary>
    protected VehicleController? OwnedVehicle { get => field.IfAlive(); private set; }

    protected bool IsLocal => _GameQueryService.IsLocalPlayer(OwnerId);

    protected bool IsAllied => _GameQueryService.GetPlayerTeam(OwnerId) == _GameQueryService.AlliedTeamId;

    public override void Init()
    {
        OwnedVehicle = _VehicleSpawnService[VehicleId];
        _SignalBus.Subscribe<DamageableDiedSignal<VehicleController>>(OnVehicleDied, this);
    }

    public override void DeInit() => _SignalBus.UnSubscribeFromAll(this);

    public sealed override bool UseAbility()
    {
        if (OwnedVehicle is { } vehicle && CanUse(vehicle))
            Start();

        return _isActive;
    }

    public sealed override void UseAbilityRemote() => Start();

    public sealed override void DisableAbility() => Stop();

    public sealed override void DisableAbilityRemote() => Stop();

    protected virtual bool CanUse(VehicleController vehicle) => true;

    protected abstract void Activate(VehicleController vehicle);

    /// <summary>Undoes <see cref="Activate"/>. The vehicle may be gone by now.</summary>
    protected abstract void Deactivate();

    /// <summary>Only the owner's client decides that an ability ends early; the others wait for the room.</summary>
    protected void EndEarly()
    {
        if (IsLocal)
            _AbilitiesService.OnDisableAbility(AbilityId);
    }

    /// <summary>Plays a sound that moves with the vehicle.</summary>
    protected void PlaySound(string trackName)
    {
        if (OwnedVehicle is not { } vehicle)
            return;

        if (_AudioService.PlaySound3D(trackName, forceSingle: false, rise: false, vehicle.CenterPosition) is { } sound)
            vehicle.StartRoutine(Follow(sound, vehicle));
    }

    private static IEnumerator Follow(AudioEffect sound, VehicleController vehicle)
    {
        bool isFinished = false;
        sound.OnFinishedPlaying += OnFinished;
        while (!isFinished && sound.IsAlive())
        {
            sound.Transform.Position = vehicle.CenterPosition;
            yield return null;
        }

        void OnFinished(AudioEffect _)
        {
            sound.OnFinishedPlaying -= OnFinished;
            isFinished = true;
        }
    }

    private void Start()
    {
        if (OwnedVehicle is not { } vehicle)
            return;

        _isActive = true;
        Activate(vehicle);
    }

    private void Stop()
    {
        if (!_isActive)
            return;

        _isActive = false;
        Deactivate();
    }

    // Remote handlers stop at once too: the wreck is built from the vehicle's normal look right after this signal.
    private void OnVehicleDied(DamageableDiedSignal<VehicleController> death)
    {
        if (death.Damageable != OwnedVehicle)
            return;

        EndEarly();
        Stop();
    }
}
