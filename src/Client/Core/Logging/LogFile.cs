namespace Brakmoor.Client.Core;

/// <summary>Writes the log into the player's data folder. The previous run's log is kept, as it may explain a crash.</summary>
public sealed class LogFile : IDisposable
{
    public const string Name = "Brakmoor.log", FormerName = "Brakmoor.previous.log";

    /// <summary>An error that repeats every frame must not fill the disk.</summary>
    private const long MaxBytes = 16 << 20;

    private readonly TimeProvider _time;
    private readonly Lock _gate = new();
    private StreamWriter? _file;

    /// <summary>If the folder cannot be written, the game runs without a log file.</summary>
    public LogFile(string folder, TimeProvider time)
    {
        _time = time;
        string path = System.IO.Path.Combine(folder, Name);
        try
        {
            Directory.CreateDirectory(folder);
            if (File.Exists(path))
                File.Move(path, System.IO.Path.Combine(folder, FormerName), overwrite: true);
            _file = new StreamWriter(path) { AutoFlush = true };
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Warning($"{path} cannot be written: {exception.Message}");
        }
        EngineLog.Written += Write;
    }

    public void Dispose()
    {
        EngineLog.Written -= Write;
        lock (_gate)
        {
            Attempt(() => _file?.Dispose());
            _file = null;
        }
    }

    /// <summary>Lines that do not fit on a full disk are dropped. The next one tries again.</summary>
    private static void Attempt(Action write)
    {
        try
        {
            write();
        }
        catch (IOException)
        {
            // There is nowhere to report it.
        }
    }

    private void Write(LogRecord record)
    {
        lock (_gate)
        {
            if (_file?.BaseStream.Position < MaxBytes)
                Attempt(() => _file.WriteLine($"{_time.GetUtcNow():yyyy-MM-dd HH:mm:ss.fff} {record.Severity,-7} {record}"));
        }
    }
}
