using Brakmoor.Shared.Stats;
using Brakmoor.Testing;
using Common.Configs.Stats;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.SignalBus;
using QV.Gameplay.Vehicle;
using Signals.Gameplay;

namespace Brakmoor.Playground;

/// <summary>What one kind of weapon has achieved, in all the time that its guns were on the field.</summary>
internal readonly record struct KindScore(float Minutes, float Damage, int Kills)
{
    public float DamagePerMinute => Damage / Minutes;
    public float KillsPerMinute => Kills / Minutes;

    public static KindScore operator +(KindScore one, KindScore other) =>
        new(one.Minutes + other.Minutes, one.Damage + other.Damage, one.Kills + other.Kills);
}

/// <summary>
/// Scores the kinds of weapon in one battle. Damage is converted to that of a light common weapon at its first level, so that size,
/// rarity and level do not count.
/// </summary>
internal sealed class WeaponTally
{
    private static readonly float BasicForce = StatBook.Shipped.Weapon("weapon_vector", tier: 1, level: 1).BattleForce;

    private readonly RunningBattle _battle;
    private readonly Dictionary<string, WeaponConfigData[]> _weaponsOfVehicles;
    private readonly Dictionary<VehicleController, string> _lastHits = [];
    private readonly Dictionary<string, KindScore> _scores = [];

    private WeaponTally(RunningBattle battle)
    {
        _battle = battle;
        _weaponsOfVehicles = battle.Match.PlayersData.SelectMany(player => player.Vehicles)
            .ToDictionary(vehicle => vehicle.VehicleId, vehicle => vehicle.Weapons.OfType<WeaponData>().Select(StatsOf).ToArray());
    }

    /// <summary>By the kind's id.</summary>
    public IReadOnlyDictionary<string, KindScore> Scores => _scores;

    public static WeaponTally RunToEnd(RunningBattle battle)
    {
        var tally = new WeaponTally(battle.RunToStart());
        var bus = battle.Game.Get<SignalBus>();
        bus.Subscribe<ApplyDamageRawSignal>(tally.OnHit, tally);
        bus.Subscribe<DamageableDiedSignal<VehicleController>>(tally.OnDied, tally);
        battle.Game.RunUntil(tally.HasEndedAfterFrame, RunningBattle.LongestBattle);
        bus.UnSubscribeFromAll(tally);
        return tally;
    }

    private static WeaponConfigData StatsOf(WeaponData weapon) =>
        StatBook.Shipped.Weapon(weapon.WeaponId, weapon.Tier, weapon.UpgradeLevel);

    private bool HasEndedAfterFrame()
    {
        var frame = new KindScore(_battle.Game.World.Clock.Delta / 60, Damage: 0, Kills: 0);
        foreach (var vehicle in _battle.Vehicles)
        {
            foreach (var weapon in _weaponsOfVehicles[vehicle.Id])
                Add(weapon.Type!, frame);
        }
        return _battle.State.GameEnded;
    }

    private void OnHit(ApplyDamageRawSignal hit)
    {
        if (hit.Target is not VehicleController target
            || _battle.Vehicles.FirstOrDefault(vehicle => vehicle.Id == hit.InstigatorVehicleId)?.TeamIndex == target.TeamIndex)
            return;

        if (_weaponsOfVehicles[hit.InstigatorVehicleId].FirstOrDefault(weapon => weapon.Id == hit.WeaponId) is not { } weapon)
            return;

        Add(weapon.Type!, new KindScore(Minutes: 0, hit.Damage.Amount * BasicForce / weapon.BattleForce, Kills: 0));
        _lastHits[target] = weapon.Type!;
    }

    private void OnDied(DamageableDiedSignal<VehicleController> death)
    {
        if (_lastHits.Remove(death.Damageable, out string? kind))
            Add(kind, new KindScore(Minutes: 0, Damage: 0, Kills: 1));
    }

    private void Add(string kind, KindScore score) => _scores[kind] = _scores.GetValueOrDefault(kind) + score;
}
