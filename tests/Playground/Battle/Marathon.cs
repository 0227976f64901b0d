/*
 * Plays bot battles one after another in a single game and checks that rewards, errors and memory
 * stay in order. Play takes the game from the menu through a battle and back, so that the next one
 * can start; Run then measures memory and counts scene objects. The exit code is 0 if there was
 * one reward per battle, no logged error and little growth since the warm-up.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Match;
using Brakmoor.Testing;
using GameServerProtocol.Sources.SignalBus;
using Signals.Gameplay;

namespace Brakmoor.Playground;

/// <summary>Battle after battle in one game, with a bot in the player's seat: what each pays, and what it leaves behind.</summary>
public static class Marathon
{
    /// <summary>Caches and pools fill in the first battles.</summary>
    private const int WarmUpBattles = 5;

    /// <summary>
    /// Compared with the growth from the end of the warm-up to the last battle, not with the growth
    /// per battle.
    /// </summary>
    private const double AllowedGrowthMegabytes = 5;

    [ConsoleRun("marathon")]
    private static int Run(string[] arguments)
    {
        int battles = arguments is [var count] ? int.Parse(count, System.Globalization.CultureInfo.InvariantCulture) : 20;
        using var game = RunningGame.InMenu();
        int payments = 0;
        // Subscribed before the first battle, so that no reward is missed.
        game.Get<SignalBus>().Subscribe<BattleRewardGivenSignal>(_ => payments++, game);

        List<double> megabytes = [];
        for (int number = 1; number <= battles; number++)
        {
            string outcome = Play(game);
            // The forced collection leaves what is still referenced, so garbage does not pass for
            // a leak.
            megabytes.Add(GC.GetTotalMemory(forceFullCollection: true) / 1e6);
            int objects = game.World.Roots.Sum(root => root.Tree().Count());
            Console.WriteLine($"{number,3}  {outcome,-24} {megabytes[^1],6:0.0} MB  {objects} objects  {Ledger.Of(game)}");
        }

        // With 20 battles this is entry 19 minus entry 4. With five or fewer the last entry is
        // compared with itself, and the growth is 0.
        double growth = megabytes[^1] - megabytes[Math.Min(WarmUpBattles, battles) - 1];
        string[] errors = game.Log.TakeErrors();
        // Repeated errors are printed once, but the total below counts them all.
        Array.ForEach([.. errors.Distinct()], Console.WriteLine);
        Console.WriteLine($"{payments} rewards, {errors.Length} errors, {growth:0.0} MB more than after the warm-up");
        return payments == battles && errors.Length == 0 && growth < AllowedGrowthMegabytes ? 0 : 1;
    }

    private static string Play(RunningGame game)
    {
        var battle = RunningBattle.Enter(game, BattlePlan.BotsOnly).RunToStart();
        // Taken after the start, so the length leaves out loading and countdown.
        double start = game.World.Clock.Now;
        battle.RunToEnd();
        string outcome = $"{battle.State.GameEndReason} after {game.World.Clock.Now - start:0} s";

        game.Get<CheckpointsModeService>().ReturnToMenu(needConfirmation: false);
        // One more second in the menu passes before Run measures what the battle left behind.
        game.RunTo(SceneType.Menu).RunFor(1);
        return outcome;
    }
}
