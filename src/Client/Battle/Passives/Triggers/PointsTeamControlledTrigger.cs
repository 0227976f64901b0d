/*
 * Copies the number of points the team owns into the stack count: each ownership change rereads
 * the whole count, and SetStackCount of the base class starts or stops the difference.
 */
using Brakmoor.Client.Battle;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Keeps one step for each control point that the vehicle's team owns.</summary>
[PassiveAbilityTriggerTracker("TeamControlPoints")]
public sealed class PointsTeamControlledTrigger : StackedTriggerBsse
{
    private CheckpointsService _CheckpointsService = null!;
    private byte _TeamId;

    protected override void OnSetTarget(VehicleController vehicle, string parameters)
    {
        _TeamId = vehicle.TeamIndex;
        _CheckpointsService = ContainerHolder.Container.Require<CheckpointsService>();
        _CheckpointsService.OnPointControlChanged += StatusChanged;
        // Counts the points owned already, without waiting for the next change.
        StatusChanged();
    }

    protected override void OnKill() => _CheckpointsService.OnPointControlChanged -= StatusChanged;

    private void StatusChanged() => SetStackCount(_CheckpointsService.GetControlledCount(_TeamId));
}
