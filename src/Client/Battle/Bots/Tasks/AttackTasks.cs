/*
 * Decides when a bot opens and ceases fire. WeaponsOnTarget is the gate above AttackTargetTask,
 * and the two share the WeaponsShooting flag on the blackboard: the attack sets it, and the gate
 * then stays open. AttackTargetSimpleTask skips the aim, sight and range checks.
 */
using Gameplay.AI.Tasks.Data;
using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Holds fire until the weapons point at the target.</summary>
public sealed class WeaponsOnTarget : ConditionTask
{
    private const float AimedDegrees = 2;

    public WeaponsOnTarget() => Condition = AreWeaponsOnTarget;

    private bool AreWeaponsOnTarget()
    {
        var attack = BehaviourTree.Blackboard.Get<BlackboardAttackTargetData>();
        // While firing, the angle no longer counts; otherwise a swinging target would close the
        // gate and the attack task could not reach its ceasefire.
        if (attack.WeaponsShooting)
            return true;

        var aim = BehaviourTree.Blackboard.Get<BlackboardWeaponRotationData>().CurrenWeaponRotation;
        return attack.TargetDirection is { } direction && Vector3.Angle(direction.Flat(), aim.OnGround()) < AimedDegrees;
    }
}

/// <summary>Fires the weapons that reach the target, once the bot has seen it for a moment.</summary>
public sealed class AttackTargetTask : VehicleTask
{
    private const float TargetVisibleDelay = 1;

    /// <summary>
    /// A target first seen at 10 s is fired on after 11 s. Visibility needs its own check, since
    /// the time is 0 for a hidden target and would pass the delay.
    /// </summary>
    private bool HasClearShot =>
        Attack is { Vehicle: not null, TargetIsVisible: true, TargetIsReachable: true, CanDirectWeaponsOnTarget: true }
        && Clock.Now - Attack.TargetBecameVisibleTime > TargetVisibleDelay;

    protected override TaskStatus Run()
    {
        if (VehicleController.WeaponsController is not { } weapons)
            return TaskStatus.Failure;

        var attack = Attack;
        if (!HasClearShot)
        {
            weapons.SetAllWeaponsShooting(false);
            attack.WeaponsShooting = false;
            return TaskStatus.Failure;
        }

        if (attack.TargetAimPoint is { } aimPoint)
            VehicleController.WeaponPlatform?.SetTargetLookDirection(aimPoint - VehicleController.FocusPivot.Position);

        // Each weapon is switched by its own range, limits excluded, so some may fire while others
        // pause.
        foreach (var weapon in weapons.Weapons.Values)
            weapon.SetShooting(attack.TargetDistance > weapon.MinShootRange.Value && attack.TargetDistance < weapon.MaxShootRange.Value);
        // Only adds to the flag: a target that leaves weapon range keeps it set until the clear
        // shot is lost.
        attack.WeaponsShooting |= weapons.Shooting;
        return TaskStatus.Success;
    }
}

/// <summary>Fires all weapons as long as there is a scripted target.</summary>
public sealed class AttackTargetSimpleTask : VehicleTask
{
    protected override TaskStatus Run()
    {
        // A target that is no longer alive reads as null, which stops the fire.
        bool hasTarget = Attack.Vehicle != null;
        Attack.WeaponsShooting = hasTarget;
        VehicleController.WeaponsController?.SetAllWeaponsShooting(hasTarget);
        return SuccessIf(hasTarget);
    }
}
