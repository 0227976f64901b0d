using System.Globalization;
using Brakmoor.Client.App;
using Brakmoor.Client.Core;
using Brakmoor.Client.Match;
using Brakmoor.Playground.Maps;
using Brakmoor.Testing;
using GameServerProtocol;
using GameServerProtocol.Sources.SignalBus;
using Signals.Gameplay;

namespace Brakmoor.Playground;

/// <summary>Plays battle after battle in one game, with a bot driving for the player, and checks rewards and leaks.</summary>
public static class Marathon
{
    /// <summary>
    /// Caches and pools fill in the first battles. The same line-ups then recur, so little that is new is loaded after them.
    /// </summary>
    private const int WarmUpBattles = 5;

    private const double AllowedGrowthMegabytes = 5;

    /// <summary>Enough for all that a battle shows to reach the graphics card.</summary>
    private const int FramesBetweenPictures = 50;

    /// <summary>The census's names for the GPU objects of a mesh.</summary>
    private static readonly string[] MeshBuffers =
        ["Buffers.<Array>k__BackingField", "Buffers.<Vertices>k__BackingField", "Buffers.<Indices>k__BackingField"];

    [ConsoleRun("marathon", "[BATTLES [drawn] [MAP …]]")]
    private static int Run(string[] words)
    {
        int battles = words is [var count, ..] ? int.Parse(count, CultureInfo.InvariantCulture) : 20;
        using var game = RunningGame.InMenuWithServices(words.Contains("drawn") ? (640, 360) : null);
        var maps = MapArgument.NamedOrMill(words);
        int payments = 0, rewardsDue = 0;
        game.Get<SignalBus>().Subscribe<BattleRewardGivenSignal>(_ => payments++, game);
        game.Get<EngineEventProvider>().OnUpdate += () => game.Window?.IsDrawn = game.World.Clock.Frame % FramesBetweenPictures == 0;
        List<Footprint> footprints = [];
        List<string> errors = [];
        var watch = new LeakWatch();
        for (int number = 1; number <= battles; number++)
        {
            var (outcome, isRewardDue) = Play(game, maps[(number - 1) % maps.Length], seed: number % WarmUpBattles);
            rewardsDue += isRewardDue ? 1 : 0;
            errors.AddRange(game.Log.TakeErrors());
            footprints.Add(Footprint.Of(game));
            Console.WriteLine($"{number,3}  {outcome,-40} {footprints[^1]}");
            if (number <= WarmUpBattles)
                watch.StartAt(TakeCensus(game));
            else
                watch.Add(TakeCensus(game));
        }

        double growth = footprints[^1].Managed - footprints[Math.Min(WarmUpBattles, battles) - 1].Managed;
        errors.AddRange(watch.Leaks);
        Array.ForEach([.. errors.Distinct()], Console.WriteLine);
        var ledger = Ledger.Of(game);
        Console.WriteLine(
            $"{payments} of {rewardsDue} rewards, {errors.Count} errors, {growth:0.0} MB more than after the warm-up; {ledger}");
        return ledger.Battles == battles && payments == rewardsDue && errors.Count == 0 && growth < AllowedGrowthMegabytes ? 0 : 1;
    }

    private static Dictionary<string, int> TakeCensus(RunningGame game)
    {
        var census = Census.Of(game, typeof(World).Assembly, typeof(GameMessage).Assembly, typeof(Game).Assembly);

        // A cached mesh is uploaded when it is first seen, which can be in any battle. A leaked mesh still shows by its holder.
        census.Remove("MeshPiece._buffers");
        int meshBuffers = MeshBuffers.Sum(holder => census.Remove(holder, out int count) ? count : 0);
        census[nameof(Window.GraphicsObjects)] = Window.GraphicsObjects - meshBuffers;
        return census;
    }

    private static (string Outcome, bool IsRewardDue) Play(RunningGame game, SceneType map, int seed)
    {
        // The maps are taken in the order in which they open, but a bundle may still be downloading.
        game.RunUntil(() => game.Get<SceneResourceLoadingService>().GetReadyToPlayScenes.Exists(ready => ready.Scene == map));
        var battle = RunningBattle.Enter(game, BattlePlan.BotsOnly with { Map = map, Seed = seed }).RunToStart();
        double start = game.World.Clock.Now;
        battle.RunToEnd();
        var rewards = game.Get<BattleRewardService>();
        float score = rewards.CurrentBattlePerformance / (float)BattleStatisticsPackage.ValueMultiplier;
        string outcome = $"{battle.State.GameEndReason} after {game.World.Clock.Now - start:0} s, score {score:0.00}";

        // A casual battle with a score near zero earns nothing, and then no payment is signalled.
        bool isRewardDue = rewards.PreparedReward is { XPReward: > 0 } or { SoftReward: > 0 } or { HolidayPointsReward: > 0 };
        game.RunFor(6);
        game.Get<CheckpointsModeService>().ReturnToMenu(needConfirmation: false);
        game.RunTo(SceneType.Menu).RunFor(2);
        game.CloseWindows();
        return (outcome, isRewardDue);
    }

    /// <summary>In megabytes. Native is what the process holds beside the managed heap; a software renderer's pictures are in it.</summary>
    private sealed record Footprint(double Managed, double Native, int SceneObjects, int GraphicsObjects)
    {
        public static Footprint Of(RunningGame game)
        {
            // The first collection releases the abandoned graphics objects, and the next frame frees them.
            GC.GetTotalMemory(forceFullCollection: true);
            game.Step(FramesBetweenPictures + 1);
            Garbage.ReleaseToSystem();
            return new Footprint(
                GC.GetTotalMemory(forceFullCollection: false) / 1e6,
                (Environment.WorkingSet - GC.GetGCMemoryInfo().TotalCommittedBytes) / 1e6,
                game.World.Roots.Sum(root => root.Tree().Count()),
                Window.GraphicsObjects);
        }

        public override string ToString() =>
            $"managed {Managed,6:0.0} MB  native {Native,4:0} MB  {SceneObjects} scene objects  {GraphicsObjects} graphics objects";
    }
}
