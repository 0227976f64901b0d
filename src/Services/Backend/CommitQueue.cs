using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;

namespace Brakmoor.Services.Backend;

/// <summary>
/// Writes what several requests store at the same time in one commit, because each commit waits for the disk. Meanwhile the requests hold no
/// thread. Thread-safe.
/// </summary>
internal sealed class CommitQueue(BackendDatabase database)
{
    private readonly ConcurrentQueue<Entry> _waiting = [];
    private readonly SemaphoreSlim _turn = new(1);

    /// <summary>Returns once the changes are on the disk. If it throws, nothing was changed.</summary>
    /// <param name="write">Is called again if another request's changes have failed in the same commit.</param>
    public async Task Commit(Action write)
    {
        var own = new Entry(write);
        _waiting.Enqueue(own);
        await _turn.WaitAsync();
        try
        {
            // An earlier turn may have taken it along.
            if (!own.IsDone)
                CommitWaiting();
        }
        finally
        {
            _turn.Release();
        }

        own.Failure?.Throw();
    }

    private void CommitWaiting()
    {
        List<Entry> entries = [];
        while (_waiting.TryDequeue(out var entry))
            entries.Add(entry);

        if (TryCommit(entries) != null)
            entries.ForEach(entry => entry.Failure = TryCommit([entry]));

        entries.ForEach(entry => entry.IsDone = true);
    }

    private ExceptionDispatchInfo? TryCommit(List<Entry> entries)
    {
        try
        {
            database.InTransaction(() => entries.ForEach(entry => entry.Write()));
            return null;
        }
        catch (Exception exception)
        {
            return ExceptionDispatchInfo.Capture(exception);
        }
    }

    private sealed class Entry(Action write)
    {
        public Action Write => write;

        public bool IsDone { get; set; }

        public ExceptionDispatchInfo? Failure { get; set; }
    }
}
