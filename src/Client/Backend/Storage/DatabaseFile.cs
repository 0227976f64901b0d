using SQLite;
using BackgroundTask = System.Threading.Tasks.Task;

namespace MorvelLib.SaveSystem.SQLiteStorage;

/// <summary>An open database that stays consistent however the process ends, and whose commits do not wait for the disk.</summary>
/// <remarks>
/// A commit is appended to the write-ahead log and from then on survives a crash. A worker thread then flushes the log,
/// so that it survives a power cut too. The log is checkpointed when the database is closed.
/// </remarks>
internal sealed class DatabaseFile : IDisposable
{
    private const string JournalSuffix = "-wal";
    private const string JournalIndexSuffix = "-shm";

    /// <summary>A checkpoint waits for the disk, so it is done only after a few thousand saves (32 MB).</summary>
    private const int MaxJournalPages = 8192;

    private readonly string? _path;
    private BackgroundTask _flush = BackgroundTask.CompletedTask;
    private int _unflushedCommits;

    private DatabaseFile(string? path, Type[] tables)
    {
        _path = path;
        Connection = new SQLiteConnection(path ?? ":memory:");
        try
        {
            Prepare(tables);
        }
        catch
        {
            Connection.Dispose();
            throw;
        }
    }

    public SQLiteConnection Connection { get; }

    /// <summary>Where the previous file was moved, if it was damaged.</summary>
    public string? SetAsideFile { get; private init; }

    public static DatabaseFile Open(string? path, params Type[] tables)
    {
        if (path == null)
            return new DatabaseFile(path, tables);

        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(System.IO.Path.GetFullPath(path))!);
        bool isNew = !File.Exists(path);
        try
        {
            // SQLite would take an empty file for a new database.
            return isNew || new FileInfo(path).Length > 0
                ? new DatabaseFile(path, tables)
                : throw SQLiteException.New(SQLite3.Result.Corrupt, "The file is empty.");
        }
        catch (SQLiteException exception) when (exception.Result is SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile)
        {
            SetAside(path, exception.Message);
            return new DatabaseFile(path, tables) { SetAsideFile = path + WholeFile.Damaged };
        }
        catch when (isNew)
        {
            File.Delete(path);
            throw;
        }
    }

    /// <summary>Flushes the commits to disk on a worker thread.</summary>
    public void FlushSoon()
    {
        if (_path != null && Interlocked.Increment(ref _unflushedCommits) == 1)
            _flush = BackgroundTask.Run(FlushUntilIdle);
    }

    public void Rollback()
    {
        try
        {
            Connection.Rollback();
        }
        catch (SQLiteException)
        {
            // After some errors, such as a full disk, the database has rolled back by itself and refuses to do it again.
        }
    }

    public void Dispose()
    {
        _flush.Wait();
        Connection.Dispose();
    }

    private static void SetAside(string path, string reason)
    {
        WholeFile.SetAside(path, reason);
        File.Delete(path + JournalIndexSuffix);
        if (File.Exists(path + JournalSuffix))
            File.Move(path + JournalSuffix, path + WholeFile.Damaged + JournalSuffix, overwrite: true);
    }

    private void Prepare(Type[] tables)
    {
        string verdict = Connection.ExecuteScalar<string>("pragma integrity_check(1)");
        if (verdict != "ok")
            throw SQLiteException.New(SQLite3.Result.Corrupt, verdict);

        Connection.EnableWriteAheadLogging();
        Connection.Execute("pragma synchronous = normal");
        Connection.ExecuteScalar<int>($"pragma wal_autocheckpoint = {MaxJournalPages}");
        Connection.RunInTransaction(() => Connection.CreateTables(CreateFlags.None, tables));

        // Tables that exist are not written, so a read-only file would not be noticed before the first save.
        Connection.Execute("pragma user_version = 1");
    }

    private void FlushUntilIdle()
    {
        int commits;
        do
        {
            commits = Volatile.Read(ref _unflushedCommits);
            FlushJournal();
        }
        while (Interlocked.Add(ref _unflushedCommits, -commits) > 0);
    }

    private void FlushJournal()
    {
        try
        {
            using var journal = File.OpenHandle(_path + JournalSuffix, FileMode.Open, FileAccess.Write, FileShare.ReadWrite);
            RandomAccess.FlushToDisk(journal);
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Warning($"The last save may not have reached the disk: {exception.Message}");
        }
    }
}
