using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Testing.Online;
using Common.Core.Features.BotGeneration;
using CommonProtocol.Constants;
using Gameplay.Abilities;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Tests.Match;

public sealed class BotGenerationTests : WholeGameTest
{
    private const string Human = "human";

    public BotGenerationTests() => new BotGenerationLoadTask().RunTask(() => { }, (_, exception) => throw exception);

    [Fact]
    public void In_every_league_bots_have_names_of_their_own_and_sound_vehicles_and_the_sides_are_even()
    {
        var slots = Game.Get<List<WeaponSlotDef>>().ToLookup(slot => slot.ChassisId, slot => slot.SlotType);
        var weapons = Game.Get<Dictionary<string, WeaponDef>>();
        foreach (var league in Game.Get<List<DivisionDef>>())
        {
            var players = Generate(league.Id, lives: 3, tier: 1 + league.Id % 3);
            var vehicles = players.Where(player => player.IsBot).SelectMany(bot => bot.Vehicles).ToList();

            Assert.Distinct(players.Select(player => player.Nickname));
            Assert.Distinct(vehicles.Select(vehicle => vehicle.VehicleId));
            Assert.InRange(players.Sum(player => player.TeamIndex == 0 ? player.Vehicles.Count : -player.Vehicles.Count), -1, 1);
            Assert.All(vehicles, vehicle =>
            {
                Assert.True(vehicle.MaxHealth > 0);
                Assert.Equal(2, vehicle.ChassisUpgradeLevel);
                Assert.Equal(slots[vehicle.ChassisId], vehicle.Weapons.Select(weapon => weapons[weapon!.WeaponId].WeaponType));
            });
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(15)]
    public void Against_a_single_vehicle_every_bot_has_one_of_its_tier_and_as_strong_as_its_side_is_meant_to_be(int league)
    {
        var bots = Generate(league, lives: 1, tier: 1).Where(player => player.IsBot);

        Assert.All(bots, bot =>
        {
            var vehicle = Assert.Single(bot.Vehicles);
            Assert.Equal(bot.TeamIndex == 0 ? 0.25f : 0.5f, vehicle.DamageCoefficient);
            Assert.All(TiersOf(vehicle), tier => Assert.Equal(1, tier));
        });
    }

    [Fact]
    public void With_empty_tier_ranges_all_parts_of_a_bot_have_the_players_tier()
    {
        var none = new IntRange(0, 0);
        Use(new BotGenerationSettings { ChassisTierDeltaRange = none, SuspensionsTierDeltaRange = none, WeaponsTierDeltaRange = none });

        var vehicles = Generate(league: 1, lives: 3, tier: 2).Where(player => player.IsBot).SelectMany(bot => bot.Vehicles);

        Assert.All(vehicles.SelectMany(TiersOf), tier => Assert.Equal(2, tier));
    }

    [Fact]
    public void With_a_range_of_tiers_a_bot_has_each_extreme_at_most_once_and_offsets_a_top_weapon_with_weaker_ones()
    {
        Use(new BotGenerationSettings { ChassisTierDeltaRange = new(-1, 1) });

        var bots = Generate(league: 15, lives: 5, tier: 2).Where(player => player.IsBot).ToList();

        Assert.All(bots, bot => Assert.Distinct(bot.Vehicles.Select(vehicle => vehicle.ChassisTier).Where(tier => tier != 2)));
        var topArmed = bots.SelectMany(bot => bot.Vehicles).Where(vehicle => vehicle is { ChassisTier: 2, Weapons: [{ Tier: 3 }, ..] });
        Assert.Equal([1], topArmed.SelectMany(vehicle => vehicle.Weapons.Skip(1)).Select(weapon => weapon!.Tier).Distinct());
    }

    [Theory]
    [InlineData(1, 4, 1)]
    [InlineData(2, 4, 4)]
    [InlineData(3, 1, 10)]
    public void Bots_parts_match_the_strength_of_the_players_although_they_have_the_tier_of_the_chassis(int tier, int level, int botsLevel)
    {
        var vehicle = ValidRecords.Vehicle(Human);
        vehicle.ChassisTier = 2;
        vehicle.SuspensionTier = tier;
        vehicle.SuspensionUpgradeLevel = level;
        vehicle.Weapons = [new WeaponData { WeaponId = "weapon_kain", Tier = tier, UpgradeLevel = level }];

        var bots = Generate(league: 1, lives: 1, vehicle).Where(player => player.IsBot).SelectMany(bot => bot.Vehicles);

        Assert.All(bots, bot =>
        {
            Assert.Equal(botsLevel, bot.SuspensionUpgradeLevel);
            Assert.All(bot.Weapons, weapon => Assert.Equal(botsLevel, weapon!.UpgradeLevel));
        });
    }

    [Fact]
    public void The_room_server_accepts_the_bots_that_are_made_for_the_best_vehicle_in_every_league()
    {
        var definitions = ValidRecords.Definitions;
        var best = ValidRecords.Vehicle(Human);
        best.ChassisTier = definitions.ChassisDefDict.Values.Max(chassis => chassis.MaxTier);
        best.ChassisUpgradeLevel = definitions.ChassisDefDict.Values.Max(chassis => chassis.MaxLevel);
        best.SuspensionTier = best.ChassisTier;
        best.SuspensionUpgradeLevel = definitions.SuspensionDefDict.Values.Max(suspension => suspension.MaxLevel);
        best.Weapons[0]!.Tier = best.ChassisTier;
        best.Weapons[0]!.UpgradeLevel = definitions.WeaponDefDict.Values.Max(weapon => weapon.MaxLevel);
        int abilityLevel = definitions.AbilityDefDict.Values.Max(ability => ability.MaxLevel);
        best.Abilities = [MatchVehicles.DescribeAbility(Human, "1", AbilityTypes.Shield, tier: 1, abilityLevel)];

        foreach (var league in Game.Get<List<DivisionDef>>())
        {
            var bots = Generate(league.Id, ItemsConstants.DeckSlotsProductsIds.Keys.Max() + 1, best).Where(player => player.IsBot);
            Assert.Null(new MatchValidator(definitions).FindProblem(new MatchData { GameModeParameter = 1000, PlayersData = [.. bots] }));
        }
    }

    [Fact]
    public void An_ability_without_a_handler_keeps_nobody_from_a_battle()
    {
        const string id = "ability_new";
        var shield = Game.Get<Dictionary<string, AbilityDef>>()[AbilityTypes.Shield] with { Id = id };
        Game.Get<Dictionary<string, AbilityDef>>().Add(id, shield);
        Game.Get<List<AbilityDef>>().Add(shield);
        Game.Get<Dictionary<string, ItemDef>>().Add(id, Game.Get<Dictionary<string, ItemDef>>()[AbilityTypes.Shield] with { Id = id });
        var vehicles = Game.Get<VehicleManagementService>();
        Assert.True(vehicles.EquipAbility(vehicles.OwnedVehicles[0].Id, 0, PlayerScript.Acquire(id)));
        Game.Log.TakeErrors();

        Assert.Empty(Assert.Single(MatchVehicles.GetPlayerVehiclesData(Game.Get<IStatsService>(), vehicles, Human)).Abilities);
        Assert.Single(Game.Log.TakeErrors());
        Assert.DoesNotContain(
            Generate(league: 1, lives: 5, tier: 1).SelectMany(player => player.Vehicles).SelectMany(vehicle => vehicle.Abilities),
            ability => ability.AbilityTypeId == id);
    }

    private static IEnumerable<int> TiersOf(VehicleData vehicle) =>
        [vehicle.ChassisTier, vehicle.SuspensionTier, .. vehicle.Weapons.Select(weapon => weapon!.Tier)];

    private void Use(BotGenerationSettings settings)
    {
        Game.Container.RegisterInstance(Game.Get<BotGenerationSetupSettings>() with { Settings = settings });
        Game.Container.RegisterAndLoadNewService<BotGenerationService>();
    }

    private PlayerData[] Generate(int league, int lives, int tier) =>
        Generate(league, lives, new VehicleData { ChassisTier = tier, ChassisUpgradeLevel = 2, SuspensionUpgradeLevel = 1 });

    private PlayerData[] Generate(int league, int lives, VehicleData vehicle)
    {
        var match = new MatchData
        {
            PlayersData =
            [
                new PlayerData { UserId = Human, Vehicles = [.. Enumerable.Repeat(vehicle, lives)] },
                .. Enumerable.Range(1, 11)
                    .Select(seat => new PlayerData { UserId = $"{seat}", IsBot = true, TeamIndex = (byte)(seat / 6) }),
            ],
        };
        Game.Get<BotGenerationService>().FillBotsData(
            Human, match, league, new BotsCoefficients(1, 0.25f), new BotsCoefficients(1, 0.5f), useTutorialNames: false);
        return match.PlayersData;
    }
}
