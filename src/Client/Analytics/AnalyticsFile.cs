/*
 * Queues analytics entries in memory and appends them in batches to a local file on a background
 * task. Send adds an entry under the lock, and the first entry of a batch chains a WritePending
 * run onto _writing; that run takes the whole batch, so entries sent while it waits share one
 * write. Chaining keeps the runs in sequence, so the batches reach the file in order. Flush blocks
 * on the newest run, and is called on pause, quit and unload.
 */
using System.Buffers;
using System.Text.Json;
using BackgroundTask = System.Threading.Tasks.Task;
using TaskContinuationOptions = System.Threading.Tasks.TaskContinuationOptions;

namespace Brakmoor.Client.Analytics;

/// <summary>Stands in for the analytics servers: appends each entry to a file in the data folder, as a line of JSON.</summary>
public sealed class AnalyticsFile : IAnalyticsOutlet, ILoadableService, IUnloadableService
{
    public const string Name = "analytics.jsonl", FormerName = "analytics.previous.jsonl";

    /// <summary>A full file replaces the former one.</summary>
    public const long MaxBytes = 5_000_000;

    private const string MutedKey = "analytics_collection_off";

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly TimeProvider _Time = null!;

    private readonly Lock _gate = new();
    private List<Entry> _pending = [];
    private BackgroundTask _writing = BackgroundTask.CompletedTask;
    private bool _hasQuit, _hasReportedFailure;

    public bool IsCollecting
    {
        // Only the presence of the key counts, not its value, so collecting is on until it is
        // turned off.
        get => !_World.Preferences.Has(MutedKey);
        set
        {
            if (value)
                _World.Preferences.Remove(MutedKey);
            else
                _World.Preferences.Set(MutedKey, 1);

            _World.Preferences.SaveInBackground();
        }
    }

    public void Load()
    {
        _World.Application.PauseChanged += OnPauseChanged;
        _World.Application.Quitting += OnQuitting;
    }

    public void Unload()
    {
        _World.Application.PauseChanged -= OnPauseChanged;
        _World.Application.Quitting -= OnQuitting;
        Flush();
    }

    public void Send(string outlet, AnalyticsKind kind, string name, params (string Name, object? Value)[] parameters)
    {
        if (!IsCollecting || _World.Application.DataFolder is not { } folder)
            return;

        lock (_gate)
        {
            _pending.Add(new Entry(_Time.GetUtcNow().UtcDateTime, outlet, kind, name, parameters));

            // On a thread of its own, because baking a map can occupy the pool for seconds.
            if (_pending.Count == 1)
                _writing = _writing.ContinueWith(_ => WritePending(folder), TaskContinuationOptions.LongRunning);
        }

        // The scenes are torn down after the quit event, and nothing waits for the file after that.
        if (_hasQuit)
            Flush();
    }

    /// <summary>Waits until everything sent so far is in the file.</summary>
    public void Flush() => _writing.Wait();

    private static void WriteLine(ArrayBufferWriter<byte> bytes, Entry entry)
    {
        // Disposing the writer flushes the object into the buffer, so the line break must come
        // after this block.
        using (var json = new Utf8JsonWriter(bytes))
        {
            json.WriteStartObject();
            json.WriteString("time", entry.Time);
            json.WriteString("outlet", entry.Outlet);
            json.WriteString("kind", AnalyticsText.ToSnakeCase(entry.Kind));
            json.WriteString("name", entry.Name);
            json.WriteStartObject("parameters");
            foreach (var (name, value) in entry.Parameters)
            {
                // The pattern matches only a boxed long, so a boxed int would go out as text. NaN
                // and the infinities have no JSON number and become text too, while a null value
                // becomes a JSON null.
                if (value is long integer)
                    json.WriteNumber(name, integer);
                else if (value is double number && double.IsFinite(number))
                    json.WriteNumber(name, number);
                else
                    json.WriteString(name, value?.ToString());
            }
            json.WriteEndObject();
            json.WriteEndObject();
        }
        bytes.Write("\n"u8);
    }

    private void OnPauseChanged(bool isPaused)
    {
        if (isPaused)
            Flush();
    }

    private void OnQuitting()
    {
        _hasQuit = true;
        Flush();
    }

    private void WritePending(string folder)
    {
        List<Entry> entries;
        // Swapping the list under the lock makes the next Send see a count of 1 and chain a new
        // run; the file work then goes on without blocking senders.
        lock (_gate)
        {
            entries = _pending;
            _pending = [];
        }

        var bytes = new ArrayBufferWriter<byte>();
        entries.ForEach(entry => WriteLine(bytes, entry));
        var file = new FileInfo(System.IO.Path.Combine(folder, Name));
        try
        {
            // With 4,999,900 bytes on disk, a batch of 200 moves the file away and starts a new
            // one. A batch is not split, so one larger than the limit by itself still goes out
            // whole.
            if (file.Exists && file.Length + bytes.WrittenCount > MaxBytes)
                File.Move(file.FullName, System.IO.Path.Combine(folder, FormerName), overwrite: true);

            File.AppendAllBytes(file.FullName, bytes.WrittenSpan);
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            // A lasting failure is logged once; the batches it hits are dropped, as the list has
            // been emptied already.
            if (!_hasReportedFailure)
                EngineLog.Warning($"{Name} cannot be written: {exception.Message}");

            _hasReportedFailure = true;
        }
    }

    private sealed record Entry(DateTime Time, string Outlet, AnalyticsKind Kind, string Name, (string Name, object? Value)[] Parameters);
}
