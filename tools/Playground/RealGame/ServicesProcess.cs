using System.Collections.Concurrent;
using System.Diagnostics;

namespace Brakmoor.Playground.RealGame;

/// <summary>The services as a player starts them for others, but reachable from this machine only.</summary>
internal sealed class ServicesProcess : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private readonly ConcurrentQueue<string> _lines = [];
    private readonly string _logPath;
    private readonly Process _process;

    /// <param name="reportFolder">Gets what they print.</param>
    public ServicesProcess(string dataFolder, string reportFolder)
    {
        _logPath = System.IO.Path.Combine(reportFolder, "services.log");
        string[] arguments = ["--data", dataFolder, "--bind", "127.0.0.1"];
        var start = new ProcessStartInfo(Programs.Services, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        _process = Process.Start(start)!;
        _process.OutputDataReceived += Keep;
        _process.ErrorDataReceived += Keep;
        _process.BeginOutputReadLine();
        _process.BeginErrorReadLine();
        SpinWait.SpinUntil(() => _process.HasExited || HasSaid("Players join with"), Patience);
        string invitation = _lines.FirstOrDefault(line => line.StartsWith("Players join with", StringComparison.Ordinal))
            ?? throw new PlayException($"The services do not start: {string.Join(' ', _lines)}");
        Address = invitation.Split('"')[1];
    }

    /// <summary>What the services tell players to start the game with.</summary>
    public string Address { get; }

    public IEnumerable<string> Lines => _lines;

    public bool HasSaid(string text) => _lines.Any(line => line.Contains(text, StringComparison.Ordinal));

    /// <summary>Asks them to stop. This is not Ctrl+C's signal, because whatever runs in a shell's background ignores that.</summary>
    public void Stop()
    {
        using var signal = Process.Start("kill", ["-TERM", $"{_process.Id}"]);
        if (!_process.WaitForExit(Patience) || _process.ExitCode != 0)
            throw new PlayException("The services do not stop cleanly.");
    }

    public void Dispose()
    {
        if (!_process.HasExited)
            _process.Kill();
        _process.Dispose();
        File.WriteAllLines(_logPath, _lines);
    }

    private void Keep(object sender, DataReceivedEventArgs line)
    {
        if (line.Data != null)
            _lines.Enqueue(line.Data);
    }
}
