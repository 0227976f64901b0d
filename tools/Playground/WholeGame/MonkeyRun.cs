/*
 * Plays the whole game with random input in one process together with its services, and disturbs
 * it on the way. Play starts the game afresh and then calls Step until the monkey has done the
 * wanted number of actions. Each step lets the monkey act, has the inspector check the log, and
 * then either restarts the game or gives CauseMishap a chance. The outage and aftermath counters,
 * shared by Step, IsStuck and CauseMishap, tell the inspector when errors are to be expected. The
 * inspector's final verdict becomes the exit code.
 */
using System.Globalization;
using Brakmoor.Client.App;
using Brakmoor.Client.Core;
using Brakmoor.Testing;
using CommonProtocol.Constants;

namespace Brakmoor.Playground;

/// <summary>Runs a <see cref="Monkey"/> on the whole game, while the clock leaps, the game restarts and the services stop.</summary>
internal sealed class MonkeyRun(RunningGame game, RunningServices services, int seed)
{
    /// <summary>In seconds, and longer than a battle: a game that stays out of the menu this long is stuck.</summary>
    private const float LongestAbsence = 1500;

    private const int FramesBetweenPictures = 40;

    /// <summary>For this many steps after the services were lost, a time-out may still report it.</summary>
    private const int Aftermath = 600;

    /// <summary>
    /// Upper bounds rather than exact lengths: CauseMishap multiplies the picked span by a random
    /// share, so 8 hours with a share of 0.25 skips 2 hours.
    /// </summary>
    private static readonly TimeSpan[] Leaps =
        [TimeSpan.FromSeconds(90), TimeSpan.FromHours(1), TimeSpan.FromHours(8), TimeSpan.FromDays(2), TimeSpan.FromDays(20)];

    private readonly Monkey _monkey = new(game, seed);
    private readonly Inspector _inspector = new(game);
    private readonly RandomSource _chance = new(seed);
    private readonly Circumstances _circumstances = new(game, services, new RandomSource(seed));
    private readonly Dictionary<string, int> _mishaps = [];
    private double _sceneEnteredAt;
    private SceneType? _scene;
    /// <summary>
    /// Both count steps still to come. An outage count of zero means that no outage is under way;
    /// the aftermath count runs on below zero, so only "greater than zero" has a meaning.
    /// </summary>
    private int _stepsOfOutage, _stepsOfAftermath;

    /// <param name="words">"rich" begins with plenty of everything, "drawn" also draws the game.</param>
    [ConsoleRun("monkey", "ACTIONS SEED [rich] [drawn]")]
    private static int Run(string[] words)
    {
        // The trailing slice accepts further words; those other than "rich" and "drawn" have no
        // effect.
        if (words is not [var actions, var seed, ..])
            return ConsoleRun.WrongArguments;

        using var game = new RunningGame(words.Contains("drawn") ? (1280, 720) : null);
        using var services = game.JoinNewServices();
        game.Start().RunTo(SceneType.Menu);
        if (words.Contains("rich"))
            MakeRich(game);

        int exitCode = new MonkeyRun(game, services, Number(seed)).Play(Number(actions));
        game.Close();
        return exitCode;

        static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
    }

    internal static void MakeRich(RunningGame game)
    {
        PlayerScript.Give(ItemsConstants.Experience, 12_000);
        PlayerScript.Give(ItemsConstants.CurrencySoft, 5_000_000);
        PlayerScript.Give(ItemsConstants.CurrencyHard, 200_000);
        PlayerScript.Give(ItemsConstants.CurrencyGears, 300);
        PlayerScript.Give(ItemsConstants.CurrencyKeys, 5_000);
        PlayerScript.Give(ItemsConstants.CurrencyMegaKeys, 20);
        PlayerScript.Give(ItemsConstants.LeagueRating, 900);
        foreach (string id in (string[])["weapon_cyclone", "weapon_typhoon", "vehicle_journey", "suspension_4x4_rusty"])
        {
            PlayerScript.Give(id);
            PlayerScript.Give(id);
        }

        foreach (string id in (string[])["shard_weapon_typhoon", "shard_weapon_cyclone", "shard_vehicle_coyote"])
            PlayerScript.Give(id, 200);
        game.FillSlot(1, "vehicle_coyote");
        game.CloseAllWindows();
    }

    private int Play(int actions)
    {
        Restart();
        while (_monkey.Actions < actions)
            Step();

        // The loop may end in the middle of an outage, so the services are started before the last
        // restart, which has to bring the game back to the menu.
        services.Start();
        Restart();
        game.RunTo(SceneType.Menu, seconds: 120);
        Console.WriteLine($"{_monkey.Actions} actions; {string.Join(", ", _mishaps)}");
        return _inspector.Finish(services.Errors);
    }

    private void Step()
    {
        var scenes = game.Container.ResolveOptional<SceneManagerService>();
        game.Window?.IsDrawn = game.World.Clock.Frame % FramesBetweenPictures == 0;
        _monkey.Step(isInBattle: scenes is { IsGameScene: true });
        // The order of the operands matters: during an outage the decrement is not evaluated, so
        // the aftermath is used up only once the services are back.
        _inspector.CheckLog(isDisturbed: _stepsOfOutage > 0 || _stepsOfAftermath-- > 0 || _circumstances.IsStoreInTrouble);
        // A restart takes the place of the mishap, so an outage does not count down in such a
        // step.
        if (game.World.Application.WantsToQuit || IsStuck(scenes?.CurrentSceneType))
            Restart();
        else
            CauseMishap();
    }

    private bool IsStuck(SceneType? scene)
    {
        double now = game.World.Clock.RealNow;
        // Time in the menu never adds up, and a change of scene starts the measurement again. Only
        // an unbroken stay in one scene outside the menu can reach the limit.
        if (scene != _scene || _inspector.IsInMenu)
            _sceneEnteredAt = now;
        _scene = scene;
        if (now - _sceneEnteredAt > LongestAbsence)
        {
            _inspector.Complain($"Stuck in {_inspector.Whereabouts()}.");
            return true;
        }

        if (!_inspector.IsInMenu)
            return false;

        if (Happens(0.05f))
            _inspector.CheckMenu();
        // Rarely, and only with the services running, the monkey's whereabouts are tested by going
        // home. A failure counts as being stuck and so leads to a restart.
        return _stepsOfOutage == 0 && Happens(0.001f) && !_inspector.GoHome();
    }

    private void CauseMishap()
    {
        // The condition itself counts down. An outage of 10 ends on the tenth call; on the nine
        // before, control falls through to the other branches, of which the last two demand that
        // no outage is running.
        if (_stepsOfOutage > 0 && --_stepsOfOutage == 0)
        {
            _inspector.Note("services back");
            services.Start();
            _stepsOfAftermath = Aftermath;
        }
        else if (Happens(0.0015f))
        {
            Count("clock leap");

            // The services' clock leaps too, so that their matches and connections expire.
            if (!_inspector.IsInMenu)
                _stepsOfAftermath = Aftermath;
            game.Time.Skip(_chance.Pick(Leaps) * _chance.Range(0f, 1f));
        }
        else if (Happens(0.0003f))
        {
            Restart();
        }
        else if (_stepsOfOutage == 0 && _inspector.IsInMenu && Happens(0.002f))
        {
            Count(_circumstances.ArrangeNext());
            _stepsOfAftermath = Aftermath;
            if (_circumstances.NeedRestart)
                Restart();
        }
        else if (_stepsOfOutage == 0 && Happens(0.0002f))
        {
            Count("outage");
            services.Stop();
            _stepsOfOutage = _chance.Range(10, 1200);
        }
    }

    /// <summary>
    /// Withdraws a new version before the game starts, and calls Watch only after the start. The
    /// game's own random numbers are seeded from this run's source, so they too follow from the
    /// seed on the command line.
    /// </summary>
    private void Restart()
    {
        Count("restart");
        _circumstances.WithdrawNewVersion();
        game.IsNewPlayer = true;   // for the update notes; the tutorials were skipped at the first start
        game.Start().World.Random.Seed(_chance.Range(0, int.MaxValue));
        _inspector.Watch();
        _sceneEnteredAt = 0;
    }

    /// <summary>
    /// Draws a new number at each call, so the odds are per step: 0.0015 comes to about once in 667
    /// calls.
    /// </summary>
    private bool Happens(float share) => _chance.Range(0f, 1f) < share;

    private void Count(string mishap)
    {
        _mishaps[mishap] = _mishaps.GetValueOrDefault(mishap) + 1;
        _inspector.Note(mishap);
    }
}
