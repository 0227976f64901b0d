using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Succeeds while the bot has a target.</summary>
public sealed class HasTargetTask : VehicleTask
{
    protected override TaskStatus Run() => SuccessIf(Attack.Vehicle != null);
}

/// <summary>Succeeds while the target is in sight.</summary>
public sealed class TargetIsVisibleTask : VehicleTask
{
    protected override TaskStatus Run() => SuccessIf(Attack is { Vehicle: not null, TargetIsVisible: true });
}

/// <summary>Succeeds while the target is near enough to be locked on to.</summary>
public sealed class TargetIsReachableTask : VehicleTask
{
    protected override TaskStatus Run() => SuccessIf(Attack is { Vehicle: not null, TargetIsReachable: true });
}

/// <summary>Succeeds while the target is neither too high nor too low for the weapons.</summary>
public sealed class CanDirectWeaponsOnTargetTask : VehicleTask
{
    protected override TaskStatus Run() => SuccessIf(Attack is { Vehicle: not null, CanDirectWeaponsOnTarget: true });
}

/// <summary>Succeeds while the target is within a radius read from the blackboard.</summary>
public sealed class TargetInRadiusTask(Func<Blackboard, float> radiusParam) : VehicleTask
{
    public Func<Blackboard, float> RadiusParam => radiusParam;

    protected override TaskStatus Run() => SuccessIf(Attack.Vehicle is { } target
        && Vector3.Distance(target.CenterPosition, VehicleController.CenterPosition) <= RadiusParam(Blackboard));
}
