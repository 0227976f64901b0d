using System.Diagnostics;
using Brakmoor.Client.App;
using Brakmoor.Client.Core;
using Brakmoor.Client.Signals;
using Brakmoor.Testing;
using EngineDI;
using GameServerProtocol.Sources.SignalBus;
using MorvelLib.SharedLogicBase;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Playground.Backend;

/// <summary>The game without a window, played by a script until it is killed. It prints a line for each state that it passes.</summary>
internal sealed class ScriptedPlayer(World world, Container container)
{
    public const string RunName = "scripted-player";

    /// <summary>A line's first word. A serial number follows, and then the state's hash or, for a frame, its microseconds.</summary>
    public const string Loaded = "loaded", Made = "made", Shown = "shown", Error = "error";

    private const float FrameLength = 1 / 60f;

    private ISharedLogic? _rules;

    [ConsoleRun(RunName, "FOLDER SEED")]
    private static int Run(string[] arguments)
    {
        if (arguments is not [var dataFolder, var seedText] || !int.TryParse(seedText, out int seed))
            return ConsoleRun.WrongArguments;

        EngineLog.Output = null;
        EngineLog.Written += PrintIfError;
        var world = GameWorld.Create(dataFolder);
        var launch = new LaunchOptions { StateFactory = new ExperiencedPlayers() };
        new ScriptedPlayer(world, GameWorld.Start(world, TimeProvider.System, launch)).Play(new Random(seed));
        return 0;
    }

    private static void PrintIfError(LogRecord record)
    {
        if (record.Severity == Severity.Error)
            Console.WriteLine($"{Error} {record.ToString().ReplaceLineEndings(" ")}");
    }

    private void Play(Random random)
    {
        while (!container.IsRegistred<SignalBus>())
            world.Frame(FrameLength);

        container.Require<SignalBus>().Subscribe<LoadingStepSignal>(OnLoadingStep, this);
        while (!world.Application.WantsToQuit)
        {
            bool isInHangar = _rules != null && world.Find<LoadingScreen>() == null;
            for (int left = isInHangar ? random.Next(4) : 0; left > 0; left--)
                PlayerScript.DoAnything(random);

            long start = Stopwatch.GetTimestamp();
            world.Frame(FrameLength);
            long microseconds = isInHangar ? (long)Stopwatch.GetElapsedTime(start).TotalMicroseconds : 0;
            if (_rules != null)
                Console.WriteLine($"{Shown} {_rules.CommandSerialNumber} {microseconds}");

            // Barely sleeps, so that a kill often lands in the middle of a save.
            Thread.Sleep(1);
        }
    }

    private void OnLoadingStep(LoadingStepSignal step)
    {
        if (step.StepName != LoadingStepSignal.SharedLogic)
            return;

        var rules = _rules = container.Require<ISharedLogic>();
        PrintState(Loaded);
        SharedLogicCommand.CommandProcessor.OnCommandProcessed += () => PrintState(Made);

        void PrintState(string word) =>
            Console.WriteLine($"{word} {rules.CommandSerialNumber} {HashUtils.ComputeHash(rules.SerializedState)}");
    }
}
