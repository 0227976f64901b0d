using Brakmoor.Client.Battle;
using Brakmoor.Client.Match;
using Common.Network;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Testing;

/// <summary>Gives vehicles abilities, and uses those of bots, which never do so themselves.</summary>
public static class AbilityActions
{
    public const Key ShieldKey = Key.Q, BoostKey = Key.E, InvisibilityKey = Key.F;

    public static IReadOnlyList<(string AbilityTypeId, Key Key)> Slots { get; } =
        [(AbilityTypes.Shield, ShieldKey), (AbilityTypes.SpeedBoost, BoostKey), (AbilityTypes.Invisibility, InvisibilityKey)];

    /// <summary>Gives every vehicle all three abilities at their first level.</summary>
    public static void EquipAll(MatchData match)
    {
        foreach (var player in match.PlayersData)
            foreach (var vehicle in player.Vehicles)
            {
                vehicle.Abilities =
                [
                    .. from id in Slots.Select(slot => slot.AbilityTypeId)
                   select MatchVehicles.DescribeAbility(player.UserId, $"/{vehicle.VehicleId}/{id}", id, tier: 1, level: 1),
            ];
            }
    }

    /// <summary>Also raises every chassis and suspension to tier 2, which unlocks its passive ability.</summary>
    public static void EquipAllWithPassives(MatchData match)
    {
        EquipAll(match);
        foreach (var vehicle in match.PlayersData.SelectMany(player => player.Vehicles))
            vehicle.ChassisTier = vehicle.SuspensionTier = 2;
    }

    extension(RunningGame game)
    {
        /// <summary>Presses and releases a key.</summary>
        public void Tap(Key key)
        {
            game.Hold(key, isHeld: true);
            game.Step();
            game.Hold(key, isHeld: false);
            game.Step();
        }

        /// <summary>Tells the room that a bot uses an ability, so that the remote handler runs when the snapshot arrives.</summary>
        public void UseRemotely(VehicleController bot, string abilityTypeId, float seconds)
        {
            var ids = game.Get<GameQueryService>().IdConverter;
            var ability = ids.GetVehicle(bot.Id).Abilities.First(ability => ability.AbilityTypeId == abilityTypeId);
            var use = new AbilityUsed
            {
                AbilityId = ids.GetAbilityIntId(ability.AbilityId),
                Duration = (int)(seconds * 1000),
                Timestamp = TimeSynchronizationService.ServerTimestamp,
                DamageableHPMultiplier = 100,
            };
            game.Get<IMessageSender>().SendMessage(use, reliable: true);
        }
    }
}
