using Brakmoor.Client.Render.Cameras;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Turns the local player's weapons to where the player looks, and to the target itself once it is pointed at.</summary>
public sealed class PlayerAimProcessor : IDisposable
{
    [Dependency] private readonly GameCameraBehaviour _Camera = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private readonly FocusController _focus;

    public PlayerAimProcessor(FocusController focus)
    {
        _focus = focus;
        ContainerHolder.Inject(this);
        _SignalBus.Subscribe<DamageableDiedSignal<VehicleController>>(OnVehicleDied, this);
    }

    public VehicleController Owner => _focus.Owner;

    public void Process()
    {
        Owner.WeaponPlatform?.SetTargetLookDirection(AimDirection());
        if (Owner.WeaponsController?.RocketWeapons is { Count: > 0 } rockets)
            _SignalBus.FireSignal(new FocusTargetInRocketsRange(AnyReaches(rockets, _focus.FocusedTargetDistance)));
    }

    public void Dispose() => _SignalBus.UnSubscribeFromAll(this);

    private static bool AnyReaches(IReadOnlyList<RocketWeapon> rockets, float distance)
    {
        for (int index = 0; index < rockets.Count; index++)
        {
            if (rockets[index].MaxShootRange.Value > distance)
                return true;
        }
        return false;
    }

    private Vector3 AimDirection()
    {
        var view = _Camera.Transform.Forward;
        if (_focus is not { FocusedTarget: not null, TargetAimPoint: { } point })
            return view.Flat();

        var toTarget = (point - Owner.FocusPivot.Position).Normalized();
        return _focus.AimIsValid ? toTarget : view with { Y = toTarget.Y };
    }

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> signal)
    {
        if (signal.Damageable == Owner)
            _SignalBus.FireSignal(new FocusTargetInRocketsRange(InRange: false));
    }
}
