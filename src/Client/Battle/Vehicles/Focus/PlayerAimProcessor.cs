namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Turns the local player's weapons to where the player looks, and to the target itself once it is pointed at.</summary>
public sealed class PlayerAimProcessor : IDisposable
{
    [Dependency] private readonly GameCameraBehaviour _Camera = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public PlayerAimProcessor(VehicleController owner)
    {
        Owner = owner;
        ContainerHolder.Container.BuildUp(this);
        _SignalBus.Subscribe<DamageableDiedSignal<VehicleController>>(OnVehicleDied, this);
    }

    public VehicleController Owner { get; }

    public void Process()
    {
        if (Owner.FocusController is not { } focus)
            return;

        Owner.WeaponPlatform?.SetTargetLookDirection(AimDirection(focus));
        if (Owner.WeaponsController?.RocketWeapons is { Count: > 0 } rockets)
            _SignalBus.FireSignal(new FocusTargetInRocketsRange(AnyReaches(rockets, focus.FocusedTargetDistance)));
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

    private Vector3 AimDirection(FocusController focus)
    {
        var view = _Camera.Transform.Forward;
        if (focus is not { FocusedTarget: not null, TargetAimPoint: { } point })
            return view.Flat();

        var toTarget = (point - Owner.FocusPivot.Position).Normalized();
        return focus.AimIsValid ? toTarget : view with { Y = toTarget.Y };
    }

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> signal)
    {
        if (signal.Damageable == Owner)
            _SignalBus.FireSignal(new FocusTargetInRocketsRange(InRange: false));
    }
}
