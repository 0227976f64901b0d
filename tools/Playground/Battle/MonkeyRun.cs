/*
 * Lets a monkey act on the game frame by frame until enough battles have been loaded, and counts
 * everything that goes wrong. Play goes from scene to scene through PlayScene, which steps the
 * monkey and reports logged errors, and checks at each return to the menu that nothing is left to
 * pay. The battle and payment counts are kept by the signal handlers that Watch subscribes, so
 * Watch must run before the first step and again after each restart.
 */
using System.Globalization;
using Brakmoor.Client.Core;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Testing;
using GameServerProtocol.Sources.SignalBus;
using Signals.Gameplay;

namespace Brakmoor.Playground;

/// <summary>Runs a <see cref="Monkey"/> on the game. It must find no error and no dead end, and be paid once for each battle.</summary>
internal sealed class MonkeyRun(RunningGame game, int seed)
{
    /// <summary>Longer than a battle: a game that stays in one scene this long is stuck.</summary>
    private const float LongestStay = 1500;

    private const int FramesBetweenPictures = 40;

    private readonly Monkey _monkey = new(game, seed);
    private readonly Dictionary<string, int> _endings = [];
    /// <summary>
    /// A loaded battle adds one to the unpaid count and a reward takes one off. In the menu it must
    /// be zero: above means a missing payment, below means one too many.
    /// </summary>
    private int _battles, _unpaid, _faults;

    /// <param name="words">How many battles, the seed, and perhaps "drawn": 50 1.</param>
    [ConsoleRun("monkey")]
    private static int Run(string[] words)
    {
        if (words is not [var battles, var seed, ..])
            return 1;

        using var game = RunningGame.InMenu(words.Contains("drawn") ? (1280, 720) : null);
        game.FillSlot(1, "vehicle_coyote");
        return new MonkeyRun(game, Number(seed)).Play(Number(battles));

        static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
    }

    private int Play(int battles)
    {
        game.World.Random.Seed(seed);
        Watch();
        // Battles count from when their players are loaded, and the number is looked at only
        // between scenes, so a scene under way is played out first.
        while (_battles < battles && PlayScene())
        {
            if (game.World.Application.WantsToQuit)
                StartAgain();
            if (game.Scenes.CurrentSceneType == SceneType.Menu && (_unpaid != 0 || Ledger.Of(game).IsAnythingPending))
                Complain($"{_unpaid} battles are unpaid in the hangar: {Ledger.Of(game)}");
        }

        Console.WriteLine($"{_battles} battles, {_faults} faults; {string.Join(", ", _endings)}");
        return _faults == 0 ? 0 : 1;
    }

    private bool PlayScene()
    {
        var (scene, start) = (game.Scenes.CurrentSceneType, game.World.Clock.RealNow);
        while (game.Scenes.CurrentSceneType == scene && !game.World.Application.WantsToQuit)
        {
            // Drawing one frame in forty keeps a windowed run quick. Without a window nothing is
            // set.
            game.Window?.IsDrawn = game.World.Clock.Frame % FramesBetweenPictures == 0;
            _monkey.Step();
            Array.ForEach(game.Log.TakeErrors(), Complain);
            if (game.World.Clock.RealNow - start > LongestStay)
            {
                Complain($"stuck on \"{game.Container.ResolveOptional<UIManager>()?.CurrentPanel}\"");
                return false;
            }
        }

        return true;
    }

    private void StartAgain()
    {
        // The unpaid count is kept over the restart, so a battle that was quit must still be paid
        // for afterwards.
        game.Start().RunTo(SceneType.Menu);
        Count("quit");
        Watch();
    }

    private void Watch()
    {
        // Fetched anew on each call, because the bus has to be that of the game as it now runs.
        var bus = game.Get<SignalBus>();
        bus.Subscribe<PlayersLoadedSignal>(_ => (_battles, _unpaid) = (_battles + 1, _unpaid + 1), this);
        bus.Subscribe<BattleRewardGivenSignal>(_ => _unpaid--, this);
        // An end that comes while another scene is already loading is counted as "left", whatever
        // reason the signal gives.
        bus.Subscribe<GameEndSignal>(end => Count(game.Scenes.NextSceneLoading ? "left" : $"{end.GameEndReason}"), this);
    }

    private void Count(string ending) => _endings[ending] = _endings.GetValueOrDefault(ending) + 1;

    private void Complain(string fault)
    {
        _faults++;
        Console.WriteLine($"battle {_battles}, {game.Scenes.CurrentSceneType}: {fault}");
    }
}
