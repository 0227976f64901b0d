/*
 * Starts the scripted game as a child process, kills it at a random moment and starts it again on
 * the same data folder. The child reports commands, state hashes and frames as lines of text,
 * which Hear records. When a later child reports what it has loaded, CheckRestart compares that
 * with the records of the earlier ones. The loop ends when the time is up or at the first fault,
 * and the folder is deleted only after a clean run.
 */
using System.Diagnostics;
using System.Globalization;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Backend;

/// <summary>Kills a <see cref="ScriptedPlayer"/> again and again, and checks that no restart is behind a frame that was shown.</summary>
internal sealed class NothingIsLost(string dataFolder)
{
    /// <summary>For one start of the game, on a machine that is busy with other things.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    /// <summary>
    /// The hash of the state after each command, as last reported. A command number made again
    /// after a restart overwrites the older hash.
    /// </summary>
    private readonly Dictionary<int, long> _hashBySerial = [];
    private readonly List<double> _frameMicroseconds = [];
    private readonly List<string> _faults = [];
    private int _lastShownSerial, _kills, _restarts;

    [ConsoleRun("nothing-is-lost", "[MINUTES]")]
    private static int Run(string[] arguments)
    {
        double minutes = 5;
        if (arguments is [var text] && !double.TryParse(text, CultureInfo.InvariantCulture, out minutes))
            return ConsoleRun.WrongArguments;

        var folder = Directory.CreateTempSubdirectory("brakmoor-");
        bool hasPassed = new NothingIsLost(folder.FullName).KillFor(TimeSpan.FromMinutes(minutes));
        if (hasPassed)
            folder.Delete(recursive: true);
        return hasPassed ? 0 : 1;
    }

    private bool KillFor(TimeSpan span)
    {
        var random = new Random(Environment.ProcessId);
        var watch = Stopwatch.StartNew();
        // The time is checked only between kills, so a run can last somewhat longer than asked.
        while (watch.Elapsed < span && _faults.Count == 0)
            PlayAndKill(random);

        // The first start has no earlier run to be compared with, so at least two are needed for a
        // result.
        if (_restarts < 2 || _frameMicroseconds.Count == 0)
            _faults.Add("The game did not get far enough to tell anything.");

        Report();
        return _faults.Count == 0;
    }

    private void PlayAndKill(Random random)
    {
        // The child is this same assembly with another command. The random number differs for each
        // child, but the data folder stays the same.
        string[] arguments = [typeof(NothingIsLost).Assembly.Location, ScriptedPlayer.RunName, dataFolder, $"{random.Next()}"];
        using var game = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        using var isPlaying = new ManualResetEventSlim();
        game.OutputDataReceived += (_, line) =>
        {
            if (line.Data != null && Hear(line.Data))
                isPlaying.Set();
        };
        game.BeginOutputReadLine();

        // One kill in four falls anywhere into the start-up; the others wait for the hangar.
        if (random.Next(4) > 0 && !isPlaying.Wait(Patience))
            _faults.Add("The game did not reach the hangar.");

        // Returns true only if the child ends within the random wait of up to 1.5 s, which it must
        // not do by itself.
        if (game.WaitForExit(random.Next(1500)))
            _faults.Add($"The game ended by itself, with the code {game.ExitCode}.");

        game.Kill();
        // Without a time limit this also waits until the remaining output has been handled, so the
        // next child's lines cannot mix with these.
        game.WaitForExit();
        _kills++;
    }

    /// <summary>Returns whether the line reports a frame in the hangar.</summary>
    private bool Hear(string line)
    {
        if (line.StartsWith(ScriptedPlayer.Error, StringComparison.Ordinal))
            _faults.Add(line);

        // A report is a word, a serial and a number. Other output of the child is ignored.
        if (line.Split(' ') is not [var word, var first, var second]
            || !int.TryParse(first, CultureInfo.InvariantCulture, out int serial)
            || !long.TryParse(second, CultureInfo.InvariantCulture, out long number))
            return false;

        switch (word)
        {
            case ScriptedPlayer.Loaded:
                CheckRestart(serial, hash: number);
                return false;
            case ScriptedPlayer.Made:
                _hashBySerial[serial] = number;
                return false;
            default:
                // Here the number is the length of a frame in microseconds. With 0 the serial
                // still counts as shown, but the frame is neither measured nor taken as a sign of
                // the hangar.
                _lastShownSerial = serial;
                if (number > 0)
                    _frameMicroseconds.Add(number);
                return number > 0;
        }
    }

    private void CheckRestart(int serial, long hash)
    {
        _restarts++;
        // Being ahead is allowed, as a command can be saved before its frame is shown. If 41 was
        // shown, a restart from 42 is fine and one from 40 is a loss.
        if (serial < _lastShownSerial)
            _faults.Add($"The player had seen command {_lastShownSerial}, but the game went on from {serial}.");

        // Serial 0 means that no command was loaded, so there is no hash to compare.
        if (serial > 0 && _hashBySerial.GetValueOrDefault(serial) != hash)
            _faults.Add($"The state after command {serial} is not the one that the player had.");
    }

    private void Report()
    {
        Console.WriteLine($"{_kills} kills, {_restarts} restarts checked, {_lastShownSerial} commands");
        if (_frameMicroseconds.Count > 0)
            Console.WriteLine($"Frames with saves, in µs: {new Distribution(_frameMicroseconds)}");

        _faults.ForEach(Console.WriteLine);
        Console.WriteLine(_faults.Count == 0 ? "Nothing was lost." : $"The save is kept in {dataFolder}.");
    }
}
