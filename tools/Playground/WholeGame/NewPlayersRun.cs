/*
 * Tests that the tutorials can be finished after any amount of wild play. Play creates players
 * until enough actions were done; PlayOne gives each a new game and new services, then alternates
 * PlayWildly with an ObedientPlayer. The turns end when the obedient player is done or stuck, or
 * when they run out. Faults are added up over the players and decide the exit code.
 */
using System.Globalization;
using Brakmoor.Client.App;
using Brakmoor.Client.Tutorials;
using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>
/// Takes one new player after the other through the tutorials: a <see cref="Monkey"/> and an <see cref="ObedientPlayer"/> take turns,
/// and the game is restarted in between. However wildly it was played, the obedient one must get to the end.
/// </summary>
internal sealed class NewPlayersRun(int seed)
{
    private const int MaxTurns = 60;

    /// <summary>In seconds of game time; four tutorials and some battles.</summary>
    private const float LongestRoad = 7200;

    private readonly RandomSource _chance = new(seed);
    private readonly HashSet<string> _interrupted = [];
    private int _actions, _restarts, _faults;

    [ConsoleRun("monkey-tutorials", "ACTIONS SEED")]
    private static int Run(string[] words)
    {
        // Requires exactly two words. The parsing comes before the pattern, so a word that is no
        // number throws instead of giving the message about wrong arguments.
        if (words.Select(word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray() is not [int actions, int seed])
            return ConsoleRun.WrongArguments;

        return new NewPlayersRun(seed).Play(actions);
    }

    private int Play(int actions)
    {
        int players = 0;
        // Actions are added only when a player has finished, so the total may exceed the request.
        // With seed 5, the third player's monkey gets seed 7.
        for (; _actions < actions; players++)
            PlayOne(seed + players);

        Console.WriteLine($"{_actions} actions by {players} players, {_restarts} restarts");
        Console.WriteLine($"Played wildly: {string.Join(", ", _interrupted.Order())}");
        return _faults == 0 ? 0 : 1;
    }

    private void PlayOne(int playerSeed)
    {
        using var game = new RunningGame { IsNewPlayer = true };
        using var services = game.JoinNewServices();
        var inspector = new Inspector(game);
        var monkey = new Monkey(game, playerSeed);
        Restart(game, inspector);
        var obedient = new ObedientPlayer(game);
        for (int turn = 0; turn < MaxTurns && !obedient.IsDone && !obedient.IsStuck; turn++)
        {
            bool hasOutage = _chance.Chance(.1f);
            if (hasOutage)
                services.Stop();
            PlayWildly(game, monkey, inspector, hasOutage);
            if (hasOutage)
                services.Start();
            // The services are running again by now, so the obedient player is not held up by the
            // outage. The last turn gets the long limit, as no further turn could make up for one
            // cut short.
            obedient.PlayFor(turn < MaxTurns - 1 ? AnyNumberUpTo(60) : LongestRoad);
            inspector.CheckLog(hasOutage);
            if (game.World.Application.WantsToQuit)
                Restart(game, inspector);
        }

        if (!obedient.IsDone)
            inspector.Complain($"The tutorials do not go on in {inspector.Whereabouts()}.");
        else
            inspector.Synchronize(services.Errors);

        _actions += monkey.Actions;
        _faults += inspector.Faults;
    }

    private void PlayWildly(RunningGame game, Monkey monkey, Inspector inspector, bool hasOutage)
    {
        // The random power favours short spells: a draw of 0.5 gives about 24.5, hence 25 steps,
        // and a draw of 0 still gives one.
        for (float left = AnyNumberUpTo(600); left > 0; left--)
        {
            monkey.Step(isInBattle: game.Container.ResolveOptional<SceneManagerService>() is { IsGameScene: true });
            inspector.CheckLog(hasOutage);
            // Collects the hints that were showing during wild play, for the summary at the end.
            if (game.World.Find<TextHintManager>()?.CurrentHintName is { } hint)
                _interrupted.Add(hint);
            if (game.World.Application.WantsToQuit)
                Restart(game, inspector);
        }

        if (_chance.Chance(.4f))
            Restart(game, inspector);
        else
            monkey.CalmDown();
    }

    /// <summary>Mostly small numbers, so that every step of a tutorial is interrupted.</summary>
    private float AnyNumberUpTo(int max) => MathF.Pow(max, _chance.Value());

    /// <summary>
    /// Also makes the first start of each player, so the reported restarts include those.
    /// </summary>
    private void Restart(RunningGame game, Inspector inspector)
    {
        _restarts++;
        inspector.Note("restart");
        game.Start().World.Random.Seed(_chance.Range(0, int.MaxValue));
        inspector.Watch();
    }
}
