/*
 * Starts the real client as a separate process and waits until its log tells that loading has
 * ended. `FirstStart` gets an empty data folder for each iteration and deletes it afterwards.
 * `LaterStart` keeps one folder, which `PlayOnce` fills with a finished profile and the caches of
 * a first run, and between iterations just the game is ended and its log removed.
 * `RunToFirstScene` leaves the game running, so each call needs `EndGame` before the next.
 */
using System.Diagnostics;
using System.Text.RegularExpressions;
using BenchmarkDotNet.Attributes;
using Brakmoor.Client.App;
using Brakmoor.Client.Core;
using Brakmoor.Testing;

namespace Brakmoor.Benchmarks.WholeGame;

/// <summary>
/// The game as a process of its own, which needs a display. Its first picture is due within 1 s, the first battle within 7 s
/// on a first start, and the hangar within 2.5 s on a later one.
/// </summary>
[WarmupCount(1), IterationCount(5), InvocationCount(1, 1)]
public partial class StartBenchmarks
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1), Glance = TimeSpan.FromMilliseconds(10);

    /// <summary>In this time the hangar fills the caches.</summary>
    private static readonly TimeSpan FirstVisit = TimeSpan.FromSeconds(15);

    /// <summary>
    /// Holds the seconds that the game itself logged, for the range in the note. The benchmark's
    /// own time runs to the end of loading.
    /// </summary>
    private readonly List<double> _firstPictures = [];
    private DirectoryInfo _home = null!;
    private Process? _game;

    /// <summary>The program that players start. Its copy in the benchmarks' own folder is not precompiled.</summary>
    private static string Program
    {
        get
        {
            // The client's folder is found from that of the benchmarks: from
            // `out/Benchmarks/release` the path leads to `out/Client/release`. Both therefore have
            // to be built in the same configuration, and the client beforehand.
            var benchmarks = new DirectoryInfo(AppContext.BaseDirectory);
            string file = Path.GetFileName(typeof(DesktopRun).Assembly.Location);
            return Path.Combine(benchmarks.Parent!.Parent!.FullName, "Client", benchmarks.Name, file);
        }
    }

    private string LogPath => Path.Combine(_home.FullName, $"{Game.Name}.log");

    [IterationSetup(Target = nameof(FirstStart))]
    public void MoveIn() => _home = Directory.CreateTempSubdirectory("brakmoor-");

    [IterationCleanup(Target = nameof(FirstStart))]
    public void MoveOut()
    {
        EndGame();
        _home.Delete(recursive: true);
    }

    [GlobalSetup(Target = nameof(LaterStart))]
    public void PlayOnce()
    {
        MoveIn();
        CopyProfilePastTutorials();
        RunToFirstScene();
        Thread.Sleep(FirstVisit);
        EndGame();
        // The run that filled the caches must not count among the later starts.
        _firstPictures.Clear();
    }

    [IterationCleanup(Target = nameof(LaterStart))]
    public void EndGame()
    {
        // The order matters: the log can be removed once the process has gone. It has to be
        // removed, because the next run would find the old text in it and seem to be ready at
        // once.
        _game?.Kill();
        _game?.WaitForExit();
        File.Delete(LogPath);
    }

    [GlobalCleanup(Target = nameof(LaterStart))]
    public void ForgetPlayer() => MoveOut();

    [Benchmark(Baseline = true)]
    public void FirstStart() => Figures.Note(RunToFirstScene());

    [Benchmark]
    public void LaterStart() => Figures.Note(RunToFirstScene());

    /// <summary>
    /// Matches once both texts are in the log, in this order. `Singleline` lets the dot run across
    /// line ends, as other lines may stand between them. From `first picture after 0.84 s` the
    /// group takes `0.84`.
    /// </summary>
    [GeneratedRegex(@"first picture after (\S+) s.*end of loading", RegexOptions.Singleline)]
    private static partial Regex WholeStart();

    private string RunToFirstScene()
    {
        string[] arguments = [Program, "--data", _home.FullName];
        _game = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // Looks at the log every 10 ms, so the measured time can be late by about that much. The
        // loop also ends when the game exits early or a minute has passed, and both lead to the
        // exception below.
        for (var waited = Stopwatch.StartNew(); waited.Elapsed < Patience && !_game.HasExited; Thread.Sleep(Glance))
        {
            if (WholeStart().Match(ReadLog()) is not { Success: true } times)
                continue;

            _firstPictures.Add(double.Parse(times.Groups[1].Value));
            return $"first picture after {_firstPictures.Min():0.00} to {_firstPictures.Max():0.00} s";
        }

        // Ends a game that is still running but never got there, before the failure is reported.
        EndGame();
        throw new IOException("The game has not reached its first scene. Is there a display?");
    }

    private void CopyProfilePastTutorials()
    {
        using var game = RunningGame.InMenuWithServices();
        // The game is closed before its files are copied, so that it no longer writes to them.
        game.Close();
        foreach (string file in Directory.EnumerateFiles(game.DataFolder, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(_home.FullName, Path.GetRelativePath(game.DataFolder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    private string ReadLog()
    {
        // The game creates its log some time after it has started, and until then an empty text
        // just means another look.
        if (!File.Exists(LogPath))
            return "";

        // The game still has the file open for writing, so this reader has to allow that. A
        // half-written log does no harm: it does not match yet and is read again.
        using var log = new StreamReader(new FileStream(LogPath, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return log.ReadToEnd();
    }
}
