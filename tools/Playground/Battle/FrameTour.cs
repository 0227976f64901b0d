/*
 * Drives one running game through up to four scripted parts and photographs the screens they
 * reach. Run builds the game and a single tour object, then calls the parts, each of which enters
 * a battle, brings about events by firing signals on the bus or destroying vehicles, and calls
 * Show at the moments worth a picture. ShowEveryNotice, EndRated and End hold the steps that
 * several parts share. The game and the picture counter are common to the parts, so what one
 * leaves behind is there for the next.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Core;
using Brakmoor.Client.Match;
using Brakmoor.Client.Signals;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Testing;
using CommonProtocol.Constants;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.SignalBus;
using GameServerProtocol.Sources.Snapshots;
using Signals.Gameplay;

namespace Brakmoor.Playground.Battle;

/// <summary>Takes pictures of every screen of a battle at its fullest: five vehicles, the longest names, all notices at once.</summary>
internal sealed class FrameTour(RunningGame game, string folder, string[] languages)
{
    private const string LongName = "WolframMcWhirlwind99";

    /// <summary>A defeat can take something away.</summary>
    private const int StartRating = 900;

    private static readonly string[] MoreVehicles = ["vehicle_invader", "vehicle_enterprise", "vehicle_reaper", "vehicle_sunrise_rs"];

    /// <summary>
    /// Goes up once for each Show and not for each file, so the pictures of one moment in several
    /// languages share a number.
    /// </summary>
    private int _pictures;

    private SignalBus Bus => game.Get<SignalBus>();

    [ConsoleRun("frame-tour", "FOLDER WIDTH HEIGHT LANGUAGE,… [loading|mill|snow|ship]")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, var width, var height, var languages, .. var part])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.Start(width, height, languages.Split(',')[0]);
        PlayerScript.Give(ItemsConstants.LeagueRating, StartRating);
        var tour = new FrameTour(game, Directory.CreateDirectory(folder).FullName, languages.Split(','));
        Dictionary<string, Action> parts = new()
        {
            ["loading"] = tour.Load, ["mill"] = tour.FightAtMill, ["snow"] = tour.LoseInSnow, ["ship"] = tour.DrawOnShip,
        };
        // Exactly one extra word picks a part, and with none or several every part runs. A name
        // that is not a key throws at the lookup below.
        foreach (string name in part is [var one] ? [one] : parts.Keys.ToArray())
            parts[name]();
        return game.ReportErrors();
    }

    /// <summary>Gives every vehicle all abilities, and every player a long name.</summary>
    private static void Fill(MatchData match)
    {
        AbilityActions.EquipAllWithPassives(match);
        match.PlayersData.ToList().ForEach(player => player.Nickname = LongName);
    }

    private void Load()
    {
        game.OpenSlot(1);
        Bus.FireSignal(new TryStartBattleSignal());
        // Waits for the thing itself to appear instead of for a fixed time, because how long the
        // search and the loading take is not known here.
        game.RunUntil(() => game.World.Find<MatchmakingUi>() != null);
        Show("matchmaking", after: 0);
        game.RunUntil(() => game.Container.ResolveOptional<PlayersLoadingStatusService>() != null);
        Show("teams", after: 0.4f);
        game.RunTo(SceneType.LumberMill);
        Show("one-vehicle", after: 2);
        // Leaves the battle and waits for the menu, so that a part that follows can fill its slots
        // from there.
        game.Get<BattleRewardService>().Flee();
        game.RunTo(SceneType.Menu);
    }

    private void FightAtMill()
    {
        // The four vehicles go into slots 1 to 4. Slot 0 is left as it is, which makes five.
        foreach (var (index, chassisId) in MoreVehicles.Index())
            game.FillSlot(index + 1, chassisId);

        var battle = EnterFilled(SceneType.LumberMill);
        Show("five-vehicles", after: 2);
        // Has to come before RunToStart, as the choice is to be photographed during the countdown.
        Bus.FireSignal(new VehicleSelectedSignal(battle.Own.Vehicles[2].VehicleId));
        Show("countdown", after: 2);

        battle.RunToStart();
        ShowEveryNotice(battle);
        Bus.FireSignal(new ConsiderFleeingSignal());
        Show("leave", after: 0.5f);
        // The key is held over one step so that a frame sees it down, and then released so that it
        // does not stay pressed for the rest of the tour.
        game.World.Input.Feed.Press(Key.Escape);
        game.Step();
        game.World.Input.Feed.Release(Key.Escape);

        battle.Destroy(battle.OwnVehicle!, battle.Enemies[^1]);
        Show("death", after: 0.6f);
        // Waits add up: this picture is taken 3.1 seconds after the vehicle's end, 0.6 and then
        // 2.5.
        Show("loss", after: 2.5f);
        EndRated("victory", battle.Own.TeamIndex);
    }

    /// <summary>
    /// Needs a living vehicle of the player's and at least three enemies. The point index chooses
    /// the checkpoint beside which the vehicle is put.
    /// </summary>
    private void ShowEveryNotice(RunningBattle battle, string name = "notices", int pointIndex = 1)
    {
        var own = battle.OwnVehicle!;
        var point = game.Get<CheckpointsService>().CheckPointsData[pointIndex].View.Transform;
        // Two units above the point and four back along the vehicle's own forward direction. The
        // rotation is kept, so the point lies ahead of it.
        own.Rigidbody.Teleport(point.Position + new Vector3(0, 2, 0) - own.Transform.Forward * 4, own.Transform.Rotation);
        game.RunFor(1.5f);
        foreach (var enemy in battle.Enemies[..3])
            battle.Destroy(enemy, own);

        Bus.FireSignal(new CheckpointCaptureScoredSignal(CheckpintId: 0, []));
        Bus.FireSignal(new BadConnectionStatusUpdateSignal(true));
        game.RunFor(0.8f);
        // The hit is signalled last, only 0.2 seconds before the picture, while the kills are by
        // then a full second old. All of them have to be on screen together.
        var hit = new DamageDescriptor(Amount: 100, IsCritical: false);
        Bus.FireSignal(new ApplyDamageRawSignal(battle.Enemies[^1].Id, own, hit, WeaponId: null));
        Show(name, after: 0.2f);
        // Without this the connection warning would stay switched on for the pictures that follow.
        Bus.FireSignal(new BadConnectionStatusUpdateSignal(false));
    }

    private void LoseInSnow()
    {
        var battle = EnterFilled(SceneType.Snowstorm).RunToStart();
        ShowEveryNotice(battle, "notices-in-snow", pointIndex: 0);
        // Turns the team index round, 0 into 1 and 1 into 0, so the other team wins.
        EndRated("defeat", (byte)(1 - battle.Own.TeamIndex));
    }

    private void DrawOnShip()
    {
        ShowEveryNotice(EnterFilled(SceneType.Carrier).RunToStart(), "notices-on-ship");
        End("draw", winner: null, GameEndReason.KillWin);
    }

    private RunningBattle EnterFilled(SceneType map) => RunningBattle.Enter(game, new BattlePlan { Map = map, Seed = 1, Change = Fill });

    private void EndRated(string name, byte winner)
    {
        // Rating mode is set before the end is signalled. The first picture then shows the rating,
        // and Enter leads on to the result that the second one shows.
        game.Get<BattleRewardService>().SetRatingMode(true);
        End($"{name}-rating", winner, GameEndReason.CheckpointsWin);
        game.World.Input.Feed.Tap(Key.Enter);
        Show(name, after: 5);
    }

    private void End(string name, byte? winner, GameEndReason reason)
    {
        // The result is made up here and does not depend on how the battle went. A null winner
        // stands for a draw.
        var state = new GameStateSnapshot { WinnerTeamIndex = winner, GameEndReason = reason };
        Bus.FireSignal(new GameStateSnapshotUpdatedSignal(state, TimeSnapshot: null));
        Show(name, after: 6);
    }

    private void Show(string name, float after)
    {
        // Time passes once, before the loop. Between languages only the locale changes, so their
        // pictures show the same moment.
        game.RunFor(after);
        _pictures++;
        var localization = game.Get<ILocalization>();
        foreach (string language in languages)
        {
            // A language is matched as the beginning of a locale's name, and one that fits none
            // throws. The last language stays set until the next Show.
            localization.CurrentLocale = localization.Languages.First(locale => locale.StartsWith(language, StringComparison.Ordinal));
            // With "mill" alone and the languages "en,de", the fourth call gives 04-leave-en.png
            // and 04-leave-de.png.
            game.TakePicture(System.IO.Path.Combine(folder, $"{_pictures:00}-{name}-{language}.png"));
        }
    }
}
