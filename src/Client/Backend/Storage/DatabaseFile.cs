using SQLite;
using BackgroundTask = System.Threading.Tasks.Task;

namespace MorvelLib.SaveSystem.SQLiteStorage;

/// <summary>An open database that stays consistent however the process ends, and whose commits do not wait for the disk.</summary>
/// <remarks>
/// A commit is appended to the write-ahead log and from then on survives a crash. A worker thread then flushes the log,
/// so that it survives a power cut too. The log is checkpointed when the database is closed. If a flush fails, for instance
/// because the data folder was deleted, the whole database is written anew.
/// </remarks>
internal sealed class DatabaseFile : IDisposable
{
    private const string JournalSuffix = "-wal";
    private const string JournalIndexSuffix = "-shm";

    /// <summary>A checkpoint waits for the disk, so it is done only after a few thousand saves (32 MB).</summary>
    private const int MaxJournalPages = 8192;

    /// <summary>More than a nearly full disk may still take.</summary>
    private const int ProbeBytes = 65_536;

    private readonly string? _path;
    private readonly Type[] _tables;
    private SQLiteConnection? _connection;
    private BackgroundTask _flush = BackgroundTask.CompletedTask;
    private int _unflushedCommits;
    private volatile bool _hasLostCommits;

    private DatabaseFile(string? path, Type[] tables)
    {
        _path = path;
        _tables = tables;
        _connection = Connect();
    }

    public SQLiteConnection Connection => _connection ??= Connect();

    /// <summary>Whether a commit may not have reached the disk. <see cref="Flush"/> mends that.</summary>
    public bool HasLostCommits => _hasLostCommits;

    /// <summary>Where the previous file was moved, if it was damaged.</summary>
    public string? SetAsideFile { get; private init; }

    public static DatabaseFile Open(string? path, params Type[] tables)
    {
        if (path == null)
            return new DatabaseFile(path, tables);

        path = System.IO.Path.GetFullPath(path);
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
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

    /// <summary>Waits until all commits are on the disk. Throws if they cannot be written.</summary>
    public void Flush()
    {
        _flush.Wait();
        if (_path == null || (!_hasLostCommits && TryFlush()))
            return;

        _hasLostCommits = true;   // also if this throws, so that it is tried again
        WriteAnew(_path);
        _hasLostCommits = false;
    }

    /// <summary>Asks the system why a file cannot be written, because SQLite reports a mere I/O error.</summary>
    public Exception FindCause(Exception failure)
    {
        if (_path == null || failure is not SQLiteException { Result: SQLite3.Result.IOError })
            return failure;

        string probe = _path + ".probe";
        try
        {
            WholeFile.Write(probe, new byte[ProbeBytes]);
            File.Delete(probe);
            return new IOException(failure.Message);
        }
        catch (Exception cause) when (WholeFile.IsIoError(cause))
        {
            return cause;
        }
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
        _connection?.Dispose();
    }

    private static void SetAside(string path, string reason)
    {
        WholeFile.SetAside(path, reason);
        File.Delete(path + JournalIndexSuffix);
        if (File.Exists(path + JournalSuffix))
            File.Move(path + JournalSuffix, path + WholeFile.Damaged + JournalSuffix, overwrite: true);
    }

    private SQLiteConnection Connect()
    {
        var connection = new SQLiteConnection(_path ?? ":memory:");
        try
        {
            Prepare(connection);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    private void Prepare(SQLiteConnection connection)
    {
        string verdict = connection.ExecuteScalar<string>("pragma integrity_check(1)");
        if (verdict != "ok")
            throw SQLiteException.New(SQLite3.Result.Corrupt, verdict);

        connection.EnableWriteAheadLogging();
        connection.Execute("pragma synchronous = normal");
        connection.ExecuteScalar<int>($"pragma wal_autocheckpoint = {MaxJournalPages}");
        connection.RunInTransaction(() => connection.CreateTables(CreateFlags.None, _tables));

        // Tables that exist are not written, so a read-only file would not be noticed before the first save.
        connection.Execute("pragma user_version = 1");
    }

    /// <summary>Replaces the file by a copy of what the open database holds, even if the file has been deleted.</summary>
    private void WriteAnew(string path)
    {
        string copy = path + ".new";
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
        File.Delete(copy);
        Connection.Execute("vacuum into ?", copy);
        FlushFile(copy);

        // The old journal must be gone before the new file is opened, which would take it for its own.
        Connection.Dispose();
        _connection = null;
        File.Delete(path + JournalSuffix);
        File.Delete(path + JournalIndexSuffix);
        File.Move(copy, path, overwrite: true);
        _connection = Connect();
        EngineLog.Info($"{System.IO.Path.GetFileName(path)} was written anew.");
    }

    private void FlushUntilIdle()
    {
        int commits;
        do
        {
            commits = Volatile.Read(ref _unflushedCommits);
            if (!TryFlush())
                _hasLostCommits = true;
        }
        while (Interlocked.Add(ref _unflushedCommits, -commits) > 0);
    }

    private bool TryFlush()
    {
        try
        {
            if (!File.Exists(_path))
                throw new FileNotFoundException($"{_path} has been deleted.");

            // Some network drives allow no write-ahead log.
            string journal = _path + JournalSuffix;
            FlushFile(File.Exists(journal) ? journal : _path);
            return true;
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Warning($"The last save may not have reached the disk: {exception.Message}");
            return false;
        }
    }

    private static void FlushFile(string path)
    {
        using var file = File.OpenHandle(path, FileMode.Open, FileAccess.Write, FileShare.ReadWrite);
        RandomAccess.FlushToDisk(file);
    }
}
