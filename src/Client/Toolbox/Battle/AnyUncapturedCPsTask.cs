using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Succeeds while there is a point that the bot's team does not own.</summary>
public sealed class AnyUncapturedCPsTask : VehicleTask
{
    [Dependency] private readonly CheckpointsService _CheckpointsService = null!;

    protected override TaskStatus Run() =>
        SuccessIf(_CheckpointsService.GetControlledCount(VehicleController.TeamIndex) < _CheckpointsService.CheckPointsData.Count);
}
