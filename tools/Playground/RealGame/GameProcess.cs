using System.Diagnostics;
using System.Text.Json;
using Brakmoor.Client.Analytics;
using Brakmoor.Testing;

namespace Brakmoor.Playground.RealGame;

/// <summary>
/// The program as a player starts it, on a screen of its own. All that is known of it is what it writes into its data folder and what its
/// window shows.
/// </summary>
internal sealed class GameProcess : IDisposable
{
    /// <summary>For one step, such as loading a map, on a machine that is busy with other things.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    private readonly string _name, _dataFolder, _reportFolder;
    private readonly Process _process;
    private readonly int _entriesBefore;
    private int _pictures;

    /// <param name="name">Begins the names of its pictures and its log.</param>
    /// <param name="reportFolder">Gets both.</param>
    public GameProcess(string name, string dataFolder, string reportFolder, params string[] arguments)
    {
        _name = name;
        _dataFolder = dataFolder;
        _reportFolder = reportFolder;
        _entriesBefore = ReadAnalytics().Count;
        if (File.Exists(LogPath))
            File.Delete(LogPath); // The previous run's, which would be read until the game begins its own.
        _process = Screen.Start(Programs.Client, ["--data", dataFolder, .. arguments]);
        _process.BeginOutputReadLine();
    }

    public VirtualScreen Screen { get; } = new();

    /// <summary>What this run has reported so far.</summary>
    public IEnumerable<AnalyticsEntry> Reports => ReadAnalytics().Skip(_entriesBefore);

    private string LogPath => System.IO.Path.Combine(_dataFolder, "Brakmoor.log");

    public bool HasLogged(string text) => ReadLines(LogPath).Any(line => line.Contains(text, StringComparison.Ordinal));

    public bool HasReported(string name) => Reports.Any(report => report.Name == name);

    /// <summary>Repeats an action until something has happened. Fails if the game ends or does not get there.</summary>
    public void Until(string what, Func<bool> hasHappened, Action? act = null)
    {
        for (var watch = Stopwatch.StartNew(); !hasHappened(); Thread.Sleep(100))
        {
            if (_process.HasExited)
                throw new PlayException($"{_name}: the game ended with code {_process.ExitCode} before this: {what}.");
            if (watch.Elapsed > Patience)
                throw new PlayException($"{_name}: this did not happen within {Patience.TotalMinutes} minutes: {what}.");

            act?.Invoke();
        }

        Tell(what);
    }

    /// <summary>Notes a milestone and keeps a picture of it.</summary>
    public void Tell(string milestone)
    {
        Console.WriteLine($"{DateTime.Now:HH:mm:ss}  {_name}: {milestone}");
        string file = $"{_name}-{++_pictures:00}-{milestone.Replace(' ', '-')}.jpg";
        using var picture = Screen.Look();
        using var data = picture.Encode(SkiaSharp.SKEncodedImageFormat.Jpeg, quality: 85);
        File.WriteAllBytes(System.IO.Path.Combine(_reportFolder, file), data.ToArray());
    }

    /// <summary>Looks at the screen for a while without doing anything, and keeps the last picture.</summary>
    public void Watch(string what, double seconds)
    {
        var watch = Stopwatch.StartNew();
        Until(what, () => watch.Elapsed.TotalSeconds > seconds);
    }

    /// <summary>Clicks what the screen wants most: its largest yellow button, if it has one yet.</summary>
    public void ClickMainButton() => ClickButton(Hue.Gorse);

    /// <summary>
    /// Clicks the largest button of a colour, if there is one yet. The pointer stays there for a moment: the game sees the click in its next
    /// frame, and takes it for one where the pointer is by then.
    /// </summary>
    public void ClickButton(Colour colour)
    {
        using var picture = Screen.Look();
        if (picture.FindArea(colour) is var (x, y))
            Screen.Do("mousemove", $"{x}", $"{y}", "sleep", "0.1", "click", "1", "sleep", "1");
        else
            Screen.Do("mousemove", "1", "1"); // A button changes its colour under the pointer.
    }

    /// <summary>Closes the window, as a player does who is in no menu.</summary>
    public void Close()
    {
        Screen.Do("key", "alt+F4");
        if (!_process.WaitForExit(Patience))
            throw new PlayException($"{_name}: the game does not close.");
        if (_process.ExitCode != 0)
            throw new PlayException($"{_name}: the game closed with code {_process.ExitCode}.");
        if (ReadLines(LogPath).FirstOrDefault(IsError) is { } error)
            throw new PlayException($"{_name}: {error}");
    }

    public void Dispose()
    {
        if (!_process.HasExited)
        {
            Tell("stopped");
            _process.Kill();
            _process.WaitForExit();
        }

        if (File.Exists(LogPath))
            File.Copy(LogPath, System.IO.Path.Combine(_reportFolder, $"{_name}.log"), overwrite: true);
        _process.Dispose();
        Screen.Dispose();
    }

    /// <summary>Whether a line of a game's or the services' log reports an error: date, time, severity, message.</summary>
    public static bool IsError(string line) => line.Split(' ', 4) is [_, _, "Error", _];

    private List<AnalyticsEntry> ReadAnalytics()
    {
        string[] lines = ReadLines(System.IO.Path.Combine(_dataFolder, AnalyticsFile.Name));
        return [.. lines.Select(line => JsonSerializer.Deserialize<AnalyticsEntry>(line, JsonSerializerOptions.Web)!)];
    }

    /// <summary>Returns the lines that are complete.</summary>
    private static string[] ReadLines(string path)
    {
        if (!File.Exists(path))
            return [];

        using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        return reader.ReadToEnd().Split('\n')[..^1];
    }
}
