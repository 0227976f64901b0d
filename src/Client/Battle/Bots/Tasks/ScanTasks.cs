/*
 * These tasks fill the blackboard's attack record, which other tasks read instead of asking the
 * focus controller. One stores the focused vehicle as the target, another copies the focus
 * controller's measurements of it, and the simple variant works out the aim from whatever target
 * is already stored.
 */
using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Sets the bot's attack target to the vehicle it has locked on to.</summary>
public sealed class FindTargetTask : VehicleTask
{
    protected override TaskStatus Run()
    {
        // A focused object that is not a vehicle counts as no target.
        var target = VehicleController.FocusController?.FocusedTarget as VehicleController;
        // Must be compared before the next line overwrites the previous target.
        Attack.TargetChanged = !ReferenceEquals(target, Attack.Vehicle);
        Attack.Vehicle = target;
        return SuccessIf(target != null);
    }
}

/// <summary>Writes the target's measurements, and the time it became visible, to the blackboard.</summary>
public sealed class ScanAttackTargetTask : VehicleTask
{
    protected override TaskStatus Run()
    {
        if (VehicleController.FocusController is not { } focus)
            return TaskStatus.Failure;

        var attack = Attack;
        // The time is stamped only when the target goes from hidden to visible, and is 0 while it
        // is hidden. This relies on TargetIsVisible still holding the previous tick's value, so it
        // must be assigned afterwards.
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

/// <summary>Writes a scripted target's position to the blackboard, visible or not.</summary>
public sealed class ScanAttackTargetSimpleTask : VehicleTask
{
    protected override TaskStatus Run()
    {
        var attack = Attack;
        attack.CanDirectWeaponsOnTarget = true;
        // Without a target the aim point is null, and the direction then becomes null too.
        attack.TargetAimPoint = attack.Vehicle?.FocusPosition;
        attack.TargetDirection = attack.TargetAimPoint - VehicleController.FocusPivot.Position;
        return TaskStatus.Success;
    }
}
