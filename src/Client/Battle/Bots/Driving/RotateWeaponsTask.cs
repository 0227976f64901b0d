/*
 * Eases a horizontal aim vector on the blackboard towards the target, or towards a random
 * direction near the course, and passes it to the weapon platform on each update. WeaponsOnTarget
 * compares the same eased vector with the target direction, so the turn rate here also affects how
 * soon a bot opens fire.
 */
using Gameplay.AI.Tasks.Data;
using QV.Gameplay.Vehicle;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Turns the bot's weapons to its target; without one, sweeps them along its path.</summary>
public sealed class RotateWeaponsTask : VehicleTask
{
    /// <summary>How fast the aim approaches the desired direction, per second.</summary>
    private const float TurnRate = 12;

    private const float ShortestLook = 0.3f, LongestLook = 3;
    private const float WatchoutDegrees = 45;

    protected override void Init()
    {
        base.Init();
        UpdatedTask = true;
    }

    protected override TaskStatus Run() => TaskStatus.Running;

    protected override void Update()
    {
        var aim = Blackboard.Get<BlackboardWeaponRotationData>();
        // Stays 0 without a target direction, which levels the look.
        float rise = 0;
        if (Attack.Vehicle == null)
            LookAbout(aim);
        else if (Attack.TargetDirection is { } direction)
        {
            aim.DesiredRotation = direction.XZ();
            rise = direction.Y;
        }

        // A frame of 0.02 s covers 0.24 of the remaining difference; the clamp prevents
        // overshooting in frames longer than 1/12 s.
        aim.CurrenWeaponRotation = Vector2.Lerp(aim.CurrenWeaponRotation, aim.DesiredRotation, MathX.Clamp01(Clock.Delta * TurnRate));
        VehicleController.WeaponPlatform?.SetTargetLookDirection(aim.CurrenWeaponRotation.OnGround(rise));
    }

    private void LookAbout(BlackboardWeaponRotationData aim)
    {
        if (aim.WatchoutCooldown > 0)
        {
            aim.WatchoutCooldown -= Clock.Delta;
            return;
        }

        // The cooldown stays expired here, so a new look is picked as soon as a destination
        // exists.
        if (Destination.Position is not { } destination)
            return;

        var aside = Quaternion.Yaw(World.Random.Range(-WatchoutDegrees, WatchoutDegrees));
        aim.DesiredRotation = aside.Rotate(destination - VehicleController.CenterPosition).XZ();
        aim.WatchoutCooldown = World.Random.Range(ShortestLook, LongestLook);
    }
}
