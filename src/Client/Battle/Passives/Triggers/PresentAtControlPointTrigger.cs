/*
 * Combines two facts, which point the vehicle is in and who owns it, into a stack count of 0 or 1.
 * Enter and exit signals update the stored point id, ownership changes leave it alone, and both
 * paths end in Check. The effect can therefore start or end around a vehicle that stands still,
 * when the point changes hands.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Vehicles;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Lasts while the vehicle is inside a control point: its team's for "ALLY", any other for "ENEMY", otherwise any.</summary>
[PassiveAbilityTriggerTracker("PresentAtPoint")]
public sealed class PresentAtControlPointTrigger : StackedTriggerBsse
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private CheckpointsService _CheckpointsService = null!;
    private VehicleController _vehicle = null!;
    /// <summary>
    /// Null while the vehicle is outside, which makes Check set the count to 0.
    /// </summary>
    private byte? _CurrentPointId;
    private bool _HostileValid, _FriendlyValid;

    protected override void OnSetTarget(VehicleController vehicle, string parameters)
    {
        _vehicle = vehicle;
        // Each word clears only the opposite flag, in upper or lower case, so any other parameter
        // leaves both set.
        _HostileValid = !parameters.Equals("ALLY", StringComparison.OrdinalIgnoreCase);
        _FriendlyValid = !parameters.Equals("ENEMY", StringComparison.OrdinalIgnoreCase);

        // Also for remote vehicles, because this client may become the master and take over a bot.
        _SignalBus.Subscribe<VehicleCheckpointEnterSignal>(signal => OnMoved(signal.VehicleController, signal.CheckpointId), this);
        _SignalBus.Subscribe<VehicleCheckpointExitSignal>(signal => OnMoved(signal.VehicleController, null), this);
        _CheckpointsService = ContainerHolder.Container.Require<CheckpointsService>();
        _CheckpointsService.OnPointControlChanged += Check;
    }

    protected override void OnKill()
    {
        _SignalBus.UnSubscribeFromAll(this);
        _CheckpointsService.OnPointControlChanged -= Check;
    }

    private void OnMoved(VehicleController vehicle, byte? pointId)
    {
        // The signals also report other vehicles, which must not change the stored point.
        if (vehicle != _vehicle)
            return;

        _CurrentPointId = pointId;
        Check();
    }

    private void Check() => SetStackCount(_CurrentPointId is { } id && IsValid(_CheckpointsService.GetCheckpointInfo(id)) ? 1 : 0);

    private bool IsValid(ICheckpointInfo point) => point.OwnerTeam == _vehicle.TeamIndex ? _FriendlyValid : _HostileValid;
}
