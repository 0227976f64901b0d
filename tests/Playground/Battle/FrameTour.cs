/*
 * Takes a fixed sequence of pictures around battles in a single game: hangar, loading, choice of
 * vehicle and three endings. The first battle is started by the game's own signal, to catch the
 * loading screen, and is fled; the later ones are entered through RunningBattle. Endings are not
 * played out: End fires a snapshot with the wanted winner and reason. Show lets game time pass
 * before each picture, so the steps depend on their order.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Match;
using Brakmoor.Client.Signals;
using Brakmoor.Testing;
using GameServerProtocol.Sources.SignalBus;
using GameServerProtocol.Sources.Snapshots;
using Signals.Gameplay;

namespace Brakmoor.Playground.Battle;

/// <summary>Takes pictures of what frames a battle: the teams, the first and the second choice of a vehicle, and three endings.</summary>
internal static class FrameTour
{
    /// <param name="words">The folder for the pictures, then width, height and language: /tmp/tour 1920 1080 de.</param>
    [ConsoleRun("frame-tour")]
    private static int Run(string[] words)
    {
        // Exactly four words are needed; otherwise the run ends with 1 before a game is started.
        if (words is not [var folder, var width, var height, var language])
            return 1;

        using var game = TourGame.Start(width, height, language);
        game.FillSlot(1, "vehicle_invader");
        game.FillSlot(2, "vehicle_enterprise");
        game.OpenSlot(3);
        Directory.CreateDirectory(folder);
        Show("hangar", after: 6);

        game.Get<SignalBus>().FireSignal(new TryStartBattleSignal());
        // The service can be resolved once loading is under way, so its presence marks the moment
        // for the picture.
        game.RunUntil(() => game.Container.ResolveOptional<PlayersLoadingStatusService>() != null);
        Show("loading", after: 0.4f);
        game.RunTo(SceneType.LumberMill);
        // Fleeing waits until the battle's scene has been reached.
        game.Get<BattleRewardService>().Flee();
        game.RunTo(SceneType.Menu);

        var battle = RunningBattle.Enter(game);
        Show("choice", after: 2);
        battle.RunToStart().Game.RunFor(6);
        // The player's vehicle scores first, as it must still exist to be named as the destroyer;
        // then the last enemy destroys it. The second choice can thus be shown after a kill on
        // both sides.
        battle.Destroy(battle.Enemies[0], battle.OwnVehicle!);
        battle.Destroy(battle.OwnVehicle!, battle.Enemies[^1]);
        Show("loss", after: 2.5f);
        End("victory", battle.Own.TeamIndex, GameEndReason.CheckpointsWin);

        battle = RunningBattle.Enter(game).RunToStart();
        // Teams are 0 and 1, so the difference is the other team: 1 - 0 gives 1, and 1 - 1 gives
        // 0.
        End("defeat", (byte)(1 - battle.Own.TeamIndex), GameEndReason.KillWin);

        RunningBattle.Enter(game).RunToStart();
        End("draw", winner: null, GameEndReason.KillWin);
        return 0;

        // A winner of null stands for a draw. The six seconds give the ending time to appear.
        void End(string name, byte? winner, GameEndReason reason)
        {
            var state = new GameStateSnapshot { WinnerTeamIndex = winner, GameEndReason = reason };
            game.Get<SignalBus>().FireSignal(new GameStateSnapshotUpdatedSignal(state, null));
            Show(name, after: 6);
        }

        void Show(string name, float after)
        {
            game.RunFor(after);
            game.TakePicture(System.IO.Path.Combine(folder, $"{name}.png"));
        }
    }
}
