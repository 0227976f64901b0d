using Gameplay.AI.Tasks.Data;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Weapons;
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>The bot of an ordinary battle: it takes points, fights from a distance that suits its weapons, and flees.</summary>
public sealed class BotAIController : VehicleAIController
{
    /// <summary>A bot closes in until its shots spread no wider than this (m).</summary>
    private const float WidestScatter = 5;

    /// <summary>The fraction of its shortest weapon range that a bot stays within.</summary>
    private const float UsedRange = 0.9f;

    protected override BehaviourTree BuildBehaviourTree() => VehicleStandartBTBuilder.Instance.Build();

    protected override Blackboard BuildBlackboard()
    {
        var blackboard = new Blackboard();
        blackboard.Set(DrawComfortZone());
        blackboard.Set(new BlackboardMovementParamsData
        {
            SeparationEnabled = true,
            SeparationRadius = 15,
            SeparationSteerIntensity = 0.7f,
            SeparationStopIntensity = 1.75f,
        });
        return blackboard;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        VehicleController.SetRudder(0);
        VehicleController.SetThrottle(0);
        VehicleController.WeaponsController?.SetAllWeaponsShooting(false);
    }

    private BlackboardComfortZoneData DrawComfortZone()
    {
        IEnumerable<Weapon> weapons = VehicleController.WeaponsController?.Weapons.Values.ToArray() ?? [];
        float nearest = World.Random.Range(30f, 40f);
        if (weapons.Max(weapon => (float?)weapon.MinSpread.Value) is > 0 and float spread)
            nearest = MathF.Min(nearest, WidestScatter / MathF.Tan(spread * MathX.Deg2Rad));

        float farthest = nearest + nearest * World.Random.Range(0.9f, 1.2f);

        // Otherwise a flamethrower bot would hold position out of range of its target.
        if (UsedRange * weapons.Min(weapon => (float?)weapon.MaxShootRange.Value) is float reach && reach < farthest)
        {
            nearest = nearest * reach / farthest;
            farthest = reach;
        }

        return new() { ComfortZoneMinRange = nearest, ComfortZoneMaxRange = farthest, ComfortDistance = (nearest + farthest) / 2 };
    }
}
