using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Succeeds when the bot's health is low.</summary>
public sealed class IsLowHPTask : VehicleTask
{
    public float LowHpPercent { get; init; } = 30;

    protected override TaskStatus Run() => SuccessIf(VehicleController.NormalizedHealthRaw * 100 < LowHpPercent);
}
