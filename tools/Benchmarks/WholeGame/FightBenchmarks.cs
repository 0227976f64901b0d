using BenchmarkDotNet.Attributes;
using Brakmoor.Client.App;
using Brakmoor.Client.Render;
using Brakmoor.Testing;

namespace Brakmoor.Benchmarks.WholeGame;

/// <summary>
/// A frame of a fight of twelve. Drawn at 1280 x 720 and the middle quality, which takes a display, it may cost 33 ms. Without
/// drawing, 99 % stay below 4 ms. It allocates less than 1 kB; the column "Allocated" also counts the script that plays.
/// </summary>
[WarmupCount(1), IterationCount(3)]
public class FightBenchmarks
{
    private const int Frames = 600;
    private const float ApproachSeconds = 15;

    private readonly List<FrameCost> _frames = [];
    private RunningGame _game = null!;
    private MeasuredFight _fight = null!;

    [GlobalSetup(Target = nameof(FightUndrawn))]
    public void StartWithoutWindow() => StartFight(RunningGame.InMenu());

    [GlobalSetup(Target = nameof(FightDrawn))]
    public void StartInWindow()
    {
        var game = RunningGame.InMenu((1280, 720));
        game.Get<GraphicsService>().ApplyGraphicSettings(1);
        StartFight(game);
    }

    [GlobalCleanup]
    public void Close() => _game.Dispose();

    [Benchmark(Baseline = true, OperationsPerInvoke = Frames), InvocationCount(1, 1)]
    public void FightUndrawn() => Figures.Note(Play());

    [Benchmark(OperationsPerInvoke = Frames), InvocationCount(1, 1)]
    public void FightDrawn() => Figures.Note(Play());

    private void StartFight(RunningGame game)
    {
        BackgroundWarmUp.RehearseFight();
        _game = game;
        _fight = new MeasuredFight(game, seed: 1, FightKind.Brawl, isDrawn: true);
        _fight.Play(ApproachSeconds);
    }

    private string Play()
    {
        _frames.AddRange(_fight.Play(Frames * MeasuredFight.FrameLength));
        var own = new Distribution(_frames.Select(frame => frame.OwnMilliseconds));
        return $"99 % below {own.Below(99):0.00} ms without drawing, {_frames.Average(frame => frame.Bytes):0} B a frame";
    }
}
