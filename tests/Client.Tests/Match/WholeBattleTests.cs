using System.Runtime.CompilerServices;
using Brakmoor.Client.Match;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using MorvelLib.SharedLogicClient.Gameplay;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using QV.UI.Menu;
using TarvexPlugin.Services.Synchronization;

namespace Brakmoor.Client.Tests.Match;

public sealed class WholeBattleTests : WholeGameTest
{
    private const int Penalty = 30;

    /// <summary>The bots do no harm, so that the test alone decides the battle.</summary>
    private static readonly BattlePlan Harmless = new()
    {
        Change = match =>
        {
            foreach (var vehicle in match.PlayersData.SelectMany(player => player.Vehicles))
                vehicle.DamageCoefficient = 0;
        },
    };

    private readonly List<GameEndSignal> _ends = [];
    private readonly Ledger _before;
    private int _payments;

    public WholeBattleTests()
    {
        PlayerScript.Give(ItemsConstants.LeagueRating, 50);
        Game.Get<BattleRewardService>().SetRatingMode(true);
        _before = Ledger.Of(Game);
        Bus.Subscribe<GameEndSignal>(_ends.Add, this);
        Bus.Subscribe<BattleRewardGivenSignal>(_ => _payments++, this);
    }

    public enum Stage { Choosing, Fighting, Destroyed }

    private SignalBus Bus => Game.Get<SignalBus>();

    private Ledger Penalized => _before with { Rating = _before.Rating - Penalty };

    [Fact]
    public void The_sound_gates_of_a_battle_are_freed_after_it()
    {
        var battle = Fight();
        var gateId = PlayThroughNewGate();
        Win(battle);
        ReturnToMenu();

        GC.Collect();
        Assert.False(gateId.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference PlayThroughNewGate()
        {
            string id = $"{Game.World.Clock.Frame}_CannonShot";
            Game.Get<AudioService>().PlaySound3D(id, "CannonShot", forceSingle: false, rise: false, Vector3.Zero);
            return new WeakReference(id);
        }
    }

    [Fact]
    public void A_victory_pays_coins_experience_and_rating_once_and_for_good()
    {
        var battle = Fight();
        Win(battle);
        var score = Game.Get<PlayerScoreService>().GetLocalPlayerCounter();
        Assert.Equal((6, 6, true, 0), (score.KillCount, score.BestStreak, score.ScoredFirstBlood, score.AssistCount));

        ReturnToMenu();

        var after = Ledger.Of(Game);
        Assert.Equal([new(LocalWin: true, GameEndReason.KillWin)], _ends);
        Assert.Equal((1, 1, _before.Rating + 30, false), (_payments, after.Battles, after.Rating, after.IsAnythingPending));
        Assert.True(after.Coins > _before.Coins);
        Assert.NotEqual((_before.Level, _before.Experience), (after.Level, after.Experience));
        Assert.Equal(after, Ledger.Of(Game.Start().RunTo(SceneType.Menu)));
    }

    [Theory]
    [InlineData(Stage.Choosing)]
    [InlineData(Stage.Fighting)]
    [InlineData(Stage.Destroyed)]
    public void Leaving_early_costs_rating_once_and_pays_nothing_for_what_was_done(Stage stage)
    {
        Game.FillSlot(1, "vehicle_coyote");
        var expected = Ledger.Of(Game) with { Rating = Penalized.Rating };
        PlayUntil(stage);

        Player.Press(Key.Escape);
        Game.RunFor(0.5f);
        Player.Click(Words("Game/UI/Button/Leave"));
        Game.RunTo(SceneType.Menu);

        Assert.Equal((1, expected), (_payments, Ledger.Of(Game)));
    }

    [Fact]
    public void Closing_the_game_in_a_fight_is_leaving_it()
    {
        Fight();

        Assert.Equal(Penalized, Ledger.Of(Game.Start().RunTo(SceneType.Menu)));
    }

    [Fact]
    public void Closing_the_window_in_a_rated_battle_asks_once_and_leaving_then_quits()
    {
        var closing = Game.World.Application;
        Assert.True(closing.MayCloseWindow());
        Fight();
        Assert.False(closing.MayCloseWindow());
        Assert.True(closing.MayCloseWindow());

        Game.RunFor(0.5f);
        Player.Click(Words("Game/UI/Button/Stay"));
        closing.SetPaused(true);
        Assert.True(closing.MayCloseWindow());
        closing.SetPaused(false);
        Game.Get<BattleRewardService>().SetRatingMode(false);
        Assert.True(closing.MayCloseWindow());

        Game.Get<BattleRewardService>().SetRatingMode(true);
        Assert.False(closing.MayCloseWindow());
        Game.RunFor(0.5f);
        Player.Click(Words("Game/UI/Button/Leave"));
        Assert.True(closing.WantsToQuit);
        Assert.Equal(Penalized, Ledger.Of(Game.Start().RunTo(SceneType.Menu)));
    }

    [Fact]
    public void Closing_the_game_on_the_result_loses_nothing_of_it()
    {
        Win(Fight());
        var promised = Assert.IsType<BattleRewardDescription>(Game.Get<BattleRewardService>().PreparedReward);
        var forTheLevel = Game.Get<AccountExperienceModule>().GetLevelRewards(1).First(item => item.ItemId == ItemsConstants.CurrencySoft);
        Assert.True(Game.World.Application.MayCloseWindow());

        var after = Ledger.Of(Game.Start().RunTo(SceneType.Menu));

        Assert.Equal((1, _before.Rating + 30, 2), (after.Battles, after.Rating, after.Level));
        Assert.Equal(_before.Coins + promised.SoftReward + forTheLevel.Count, after.Coins);
        Assert.NotNull(Game.World.Find<RewardsWindow>());
        Assert.Equal(after, Ledger.Of(Game.Start().RunTo(SceneType.Menu)));
    }

    [Fact]
    public void A_gift_that_arrives_in_a_fight_is_shown_in_the_menu()
    {
        var battle = Fight();
        SharedLogicCommand.PromoModule.UsePromo("", "add_item", $"{ItemsConstants.CurrencyHard},7");
        Game.RunFor(1);
        Assert.False(Game.Get<UIWindowsService>().AnyWindow);

        Win(battle);
        Game.RunToEndButtons();
        Player.Click(Words("Game/UI/End/ToHangar"));
        Game.RunTo(SceneType.Menu);

        Game.RunUntil(() => Game.World.FindAll<InventoryItemHost>().Any(host => host.CurrentData?.Descriptor.Count == 7));
    }

    [Fact]
    public void The_result_of_a_battle_closes_the_question_about_leaving()
    {
        var battle = Fight();
        Player.Press(Key.Escape);
        Assert.True(Game.Get<UIWindowsService>().AnyWindow);

        Win(battle);
        Bus.FireSignal(new ConsiderFleeingSignal());

        Assert.False(Game.Get<UIWindowsService>().AnyWindow);
    }

    [Fact]
    public void The_last_vehicle_takes_the_player_out_of_the_battle_with_what_was_earned()
    {
        var battle = Fight();
        var (enemies, own) = (battle.Enemies, OwnVehicle(battle));
        battle.Destroy(enemies[0], killer: own);
        battle.Destroy(own, killer: enemies[1]);
        Game.RunUntil(() => battle.State.GameEnded);

        ReturnToMenu();

        Assert.Equal([new(LocalWin: false, GameEndReason.VehiclesEnded)], _ends);
        Assert.Equal((1, 1), (_payments, Ledger.Of(Game).Battles));
        Assert.True(Ledger.Of(Game).Coins > _before.Coins);
    }

    [Fact]
    public void A_draw_ends_the_battle_and_is_no_victory()
    {
        Fight();
        var draw = new GameStateSnapshot { PlayersLoaded = true, SceneConfigsReceived = true, GameEndReason = GameEndReason.KillWin };

        Game.Get<ISnapshotReceiver>().ReceiveSnapshot(new CheckpointsModeSnapshot { GameStateSnapshot = draw }, 1000, null, 0);
        ReturnToMenu();

        Assert.Equal([new(LocalWin: false, GameEndReason.KillWin)], _ends);
        Assert.Equal((1, Penalized with { Battles = 1 }), (_payments, Ledger.Of(Game)));
    }

    [Fact]
    public void A_battle_whose_time_runs_out_behind_a_minimised_window_has_its_result_ready()
    {
        var battle = Fight();

        Game.World.Application.SetPaused(true);
        Game.RunFor(2);
        Assert.False(battle.State.GameEnded);
        Game.Time.Skip(TimeSpan.FromHours(1));
        Game.RunFor(3);
        Game.World.Application.SetPaused(false);
        ReturnToMenu();

        Assert.Equal(GameEndReason.Timeout, Assert.Single(_ends).GameEndReason);
        Assert.Equal((1, 1), (_payments, Ledger.Of(Game).Battles));
    }

    [Fact]
    public void The_next_battle_can_be_begun_from_the_result_which_is_paid_on_the_way()
    {
        var first = Fight();
        Win(first);
        Game.RunToEndButtons();

        Player.Click(Words("Game/UI/End/NextBattle"));
        Game.RunTo(SceneType.LumberMill);

        Assert.NotSame(first.State, Game.Get<StateService>());
        Assert.Equal((1, 1), (_payments, Ledger.Of(Game).Battles));
    }

    [Fact]
    public void In_the_tutorials_mode_the_vehicle_is_chosen_for_the_player_and_the_end_leads_only_to_the_hangar()
    {
        var battle = RunningBattle.Enter(Game, new BattlePlan { Change = match => match.GameModeIndex = GameModes.Tutorial });
        Game.RunUntil(() => battle.State.GameStarted && battle.OwnVehicle != null);

        battle.State.EndGame(localWin: true, GameEndReason.KillWin);
        Game.RunToEndButtons();

        Assert.DoesNotContain(Game.World.FindAll<Text>(), text => text.Value == Words("Game/UI/End/NextBattle"));
        ReturnToMenu();
        Assert.Equal(1, _payments);
    }

    [Fact]
    public void Battle_after_battle_each_pays_once_and_none_stays_in_memory()
    {
        const int battles = 3;
        var remains = Enumerable.Range(0, battles).Select(_ => WinAndReturn()).ToList();
        GC.Collect();

        Assert.Equal((battles, battles), (_payments, Ledger.Of(Game).Battles));

        // The last battle's clock keeps running until the next one is loaded.
        Assert.All(remains.SkipLast(1).SelectMany(objects => objects), remainder => Assert.Null(remainder.Target));
    }

    private static VehicleController OwnVehicle(RunningBattle battle) => Assert.IsType<VehicleController>(battle.OwnVehicle);

    private static void Win(RunningBattle battle)
    {
        foreach (var enemy in battle.Enemies)
            battle.Destroy(enemy, killer: OwnVehicle(battle));
        battle.RunToEnd();
    }

    private string Words(string key) => Game.Get<ILocalization>().Get(key);

    private RunningBattle Fight()
    {
        var battle = RunningBattle.Enter(Game, Harmless).RunToStart();
        Game.RunUntil(() => battle.Vehicles.Count == battle.Match.PlayersData.Length);
        return battle;
    }

    private void PlayUntil(Stage stage)
    {
        if (stage == Stage.Choosing)
        {
            RunningBattle.Enter(Game).Game.RunFor(1);
            return;
        }

        var battle = Fight();
        var (enemies, own) = (battle.Enemies, OwnVehicle(battle));
        battle.Destroy(enemies[0], killer: own);
        if (stage == Stage.Fighting)
            return;

        battle.Destroy(own, killer: enemies[1]);
        Game.RunUntil(() => battle.OwnVehicle == null).RunFor(1);
    }

    private void ReturnToMenu()
    {
        Game.RunToEndButtons();
        Player.Click(Words("Game/UI/End/ToHangar"));
        Game.RunTo(SceneType.Menu).CloseWindows();
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference[] WinAndReturn()
    {
        var battle = Fight();
        WeakReference[] parts = [new(battle.Match), new(battle.State), .. battle.Vehicles.Select(vehicle => new WeakReference(vehicle))];
        Win(battle);
        ReturnToMenu();
        return parts;
    }
}
