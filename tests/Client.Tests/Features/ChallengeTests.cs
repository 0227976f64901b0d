/*
 * Checks that battles and menu actions advance challenges, and that the toast and the battle pass
 * show the progress. Three lists sort the challenge types by when they advance, and `Advanced`
 * reads the types with progress from the service to compare against them. `OpenEveryChallenge`
 * runs before the actions, so that there is a started challenge for them to advance. `Fight` then
 * produces the battle events, and its caller decides whether the battle ends or is fled.
 */
using System.Reflection;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using Gameplay.Abilities;
using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogic.Modules;
using static MorvelLib.SharedLogic.Modules.ChallengeType;

namespace Brakmoor.Client.Tests.Features;

public sealed class ChallengeTests : StoreTest
{
    /// <summary>
    /// These happen during the fight and count even when the player flees, but their progress shows
    /// up only after the battle has been left.
    /// </summary>
    private static readonly ChallengeType[] AtOnceInBattle =
        [DestroyVehicle, DestroyVehicleOneBattle, GetFirstBlood, GetKillStreak, UseAbility, CaptureControlPoint];

    private static readonly ChallengeType[] AtTheEndOfBattle = [DealDamage, DriveTheDistance, ReceiveShieldDamage, EndBattle, EarnRating];

    private static readonly ChallengeType[] InTheMenu =
        [ClaimDailyReward, OpenChest, EarnCurrency, SpendCurrency, UpgradeItem, TierUpItems, CompleteWorkshopBlueprints];

    private ChallengesService Challenges => Game.Get<ChallengesService>();

    private HashSet<ChallengeType> Advanced =>
        [.. Challenges.Challenges.Where(state => state.Progress > 0).Select(state => Challenges.GetChallengeDef(state.Id).ChallengeType)];

    /// <summary>
    /// A challenge type added to the tables fails here until one of the three lists names it, which
    /// keeps the other tests complete.
    /// </summary>
    [Fact]
    public void The_tests_below_cover_every_challenge_type_in_the_tables() => Assert.Equal(
        ChallengeModule.GetChallengesDefs(Game.Container).Values.Select(def => def.ChallengeType).ToHashSet(),
        [.. AtOnceInBattle, .. AtTheEndOfBattle, .. InTheMenu]);

    [Theory, InlineData(false), InlineData(true)]
    public void A_battle_advances_its_challenges_afterwards_and_a_fled_one_reports_no_totals(bool flees)
    {
        OpenEveryChallenge();
        Game.Get<BattleRewardService>().SetRatingMode(true);
        var battle = Fight();
        Assert.DoesNotContain(Advanced, AtOnceInBattle.Contains);

        if (!flees)
        {
            var end = new GameStateSnapshot { WinnerTeamIndex = battle.Own.TeamIndex, GameEndReason = GameEndReason.KillWin };
            // The end is announced by a signal instead of being played out; the snapshot names the
            // player's own team as winner.
            Fire(new GameStateSnapshotUpdatedSignal(end, TimeSnapshot: null));
            Game.RunToEndButtons();
        }

        battle.Leave();
        Settle();

        Assert.Empty(AtOnceInBattle.Except(Advanced));
        // Intersect keeps the order of its first list, so a finished battle must give the full
        // list and a fled one an empty list.
        Assert.Equal(flees ? [] : AtTheEndOfBattle, AtTheEndOfBattle.Intersect(Advanced));
    }

    [Fact]
    public void What_is_done_in_the_menu_advances_its_challenges()
    {
        Game.ReachLevel(5).StartSeason();
        OpenEveryChallenge();
        var workshop = Game.Get<WorkshopService>();
        string slot = workshop.AllSlots.First(state => workshop.IsSlotUnlocked(state.Id)).Id;
        string weapon = PlayerScript.Acquire("weapon_kain");

        // The stocks come before the spending steps, since the upgrades below have to be paid for.
        PlayerScript.Give(ItemsConstants.CurrencySoft, 1_000_000);
        PlayerScript.Give(ItemsConstants.CurrencyGears, 1000);
        Game.Get<DailyRewardsService>().ClaimReward(rewardType: null);
        Game.Get<ChestsService>().OpenChest("product_chest_tin", 1, out _);
        for (int level = 0; level < 12; level++)
            Game.Get<UpgradesManagementService>().UpgradeItem(weapon);
        workshop.SetProduction(slot, "recipe_vehicle_journey");
        // Game time has to pass before CollectItem, as the production started above is not
        // finished at once.
        Game.Time.Skip(TimeSpan.FromHours(20));
        workshop.CollectItem(slot);
        Settle();

        Assert.Empty(InTheMenu.Except(Advanced));
    }

    [Fact]
    public void The_toast_shows_progress_once()
    {
        Game.ReachLevel(2).StartSeason();
        string id = Game.Get<BattlePassService>().CurrentDailyChallenges[0].Id;
        var toast = The<BattlePassChallengeNotificationWidget>().SceneObject.GetBelow<Entrance>()!;

        Challenges.ForceCompleteChallenge(id);
        // Waits until the toast is fully in and then fully out; a repeated toast would lift the
        // fraction above 0 again in the second that follows.
        Game.RunUntil(() => toast.Driver.CurrentFraction == 1, seconds: 2).RunUntil(() => toast.Driver.CurrentFraction == 0, seconds: 5);
        Game.RunFor(1);

        Assert.Equal(0, toast.Driver.CurrentFraction);
    }

    [Fact]
    public void A_save_with_a_challenge_that_no_table_knows_still_starts()
    {
        Game.ReachLevel(2).StartSeason();
        Game.Get<BattlePassService>().CurrentDailyChallenges[0].Id = "withdrawn";
        // The module's state is not public, so reflection is used to add an entry for the unknown
        // id, matching the renamed daily challenge. An ordinary command then follows these direct
        // edits before the restart.
        var field = typeof(ChallengeModule).GetField("State", BindingFlags.Instance | BindingFlags.NonPublic)!;
        var state = (ChallengeModuleState)field.GetValue(Game.Get<ChallengeModule>())!;
        state.ChallengesStates.Add("withdrawn", new ChallengeState { Id = "withdrawn" });
        PlayerScript.Give(ItemsConstants.Experience);

        Restart();
        Game.CloseAllWindows();
        Click(The<BattlePassButton>());

        Assert.Equal(2, The<BattlePassPanel>().ChallengesTab.DailyChallengesController.Dailys.Count);
    }

    [Fact]
    public void A_finished_challenge_counts_up_with_its_bar()
    {
        Game.ReachLevel(3).StartSeason();
        string id = Game.Get<BattlePassService>().CurrentDailyChallenges[0].Id;
        string goal = Challenges.GetChallengeDef(id).CollectAmount.ToSpacedString();
        Challenges.ForceCompleteChallenge(id);

        Fire(new RequestChangePanelSignal(MenuPanelNames.BattlePass));
        Game.Step();

        // One step after opening, the text must not show the goal yet; within two seconds it has
        // to reach it, which proves that it counts up.
        Assert.DoesNotContain($"{goal}/{goal}", Counts());
        Game.RunUntil(() => Counts().Contains($"{goal}/{goal}"), seconds: 2);

        IEnumerable<string> Counts() => The<BattlePassPanel>().ChallengesTab.SceneObject.AllBelow<Text>().Select(text => text.Value);
    }

    /// <summary>Does one of everything: shoots, takes a hit on the shield, destroys two vehicles and takes a point.</summary>
    private RunningBattle Fight()
    {
        var duel = new Duel(Game, "weapon_kain", AbilityActions.EquipAll).FaceOff(15);
        Game.Tap(AbilityActions.ShieldKey);
        var shield = Game.World.Find<ShieldAbilityView>()!;
        Game.Hold(Key.MouseLeft, isHeld: true);
        duel.Enemy.WeaponsController!.SetAllWeaponsShooting(true);
        // Both health values must drop, or the challenges for dealt damage and for damage taken on
        // the shield would have nothing to count.
        Game.RunUntil(() => shield.HealthRaw < shield.MaxHealth && duel.Enemy.HealthRaw < duel.Enemy.MaxHealth);
        Game.Hold(Key.MouseLeft, isHeld: false);

        var captures = Listen<CheckpointCapturedByLocalPlayerSignal>();
        // Destroying two in a row covers first blood and the streak as well as the plain kills.
        foreach (var victim in duel.Battle.Enemies[..2])
            duel.Battle.Destroy(victim, duel.Own);
        var point = Game.World.FindAll<ControlPointView>().First().Transform.Position;
        duel.Own.Rigidbody.Teleport(point + Vector3.UnitY * 2, Quaternion.Identity);
        Game.RunUntil(() => captures.Count > 0);
        return duel.Battle;
    }

    // No command opens a chosen challenge, so the module is called directly; the next command announces them.
    private void OpenEveryChallenge()
    {
        foreach (string id in ChallengeModule.GetChallengesDefs(Game.Container).Keys)
            Game.Get<ChallengeModule>().StartChallenge(id);
        PlayerScript.Give(ItemsConstants.Experience);
    }
}
