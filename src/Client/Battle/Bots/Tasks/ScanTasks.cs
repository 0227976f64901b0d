using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Makes the vehicle that the bot has locked on to its target.</summary>
public sealed class FindTargetTask : VehicleTask
{
    protected override TaskStatus Run()
    {
        var target = VehicleController.FocusController?.FocusedTarget as VehicleController;
        Attack.TargetChanged = !ReferenceEquals(target, Attack.Vehicle);
        Attack.Vehicle = target;
        return SuccessIf(target != null);
    }
}

/// <summary>Notes what the bot has measured of its target, and since when it sees it.</summary>
public sealed class ScanAttackTargetTask : VehicleTask
{
    protected override TaskStatus Run()
    {
        if (VehicleController.FocusController is not { } focus)
            return TaskStatus.Failure;

        var attack = Attack;
        if (!focus.FocusedTargetVisible)
            attack.TargetBecameVisibleTime = 0;
        else if (!attack.TargetIsVisible)
            attack.TargetBecameVisibleTime = (float)Clock.Now;

        attack.TargetIsVisible = focus.FocusedTargetVisible;
        attack.TargetIsReachable = focus.FocusedTargetReachable;
        attack.TargetDistance = focus.FocusedTargetDistance;
        attack.CanDirectWeaponsOnTarget = focus.WeaponsCanBeDirected;
        attack.TargetVertAngle = focus.VerticalTargetAngle;
        attack.TargetAimPoint = focus.TargetAimPoint;
        attack.TargetDirection = focus.TargetAimPoint - VehicleController.FocusPivot.Position;
        return TaskStatus.Success;
    }
}

/// <summary>Notes where a scripted target is, in sight or not.</summary>
public sealed class ScanAttackTargetSimpleTask : VehicleTask
{
    protected override TaskStatus Run()
    {
        var attack = Attack;
        attack.CanDirectWeaponsOnTarget = true;
        attack.TargetAimPoint = attack.Vehicle?.FocusPosition;
        attack.TargetDirection = attack.TargetAimPoint - VehicleController.FocusPivot.Position;
        return TaskStatus.Success;
    }
}
