using MorvelLib.SharedLogicBase;
using SQLite;
using SQLitePCL;

namespace Brakmoor.Services.Backend;

/// <summary>The backend's one SQLite file. Thread-safe. A commit waits for the disk, because the game then deletes its commands.</summary>
internal sealed class BackendDatabase : IDisposable
{
    public const string FileName = "backend.sqlite";

    private const string Damaged = ".damaged";

    /// <summary>A player signs in to a few. A login writes to all that its key opens.</summary>
    private const int MaxProfilesPerKey = 100;

    private readonly Lock _gate = new();
    private readonly SQLiteConnection _connection;

    private BackendDatabase(string path)
    {
        // SQLite creates its other files with the same access.
        SecretFile.OpenOrCreate(path).Dispose();
        _connection = new SQLiteConnection(path);
        try
        {
            Prepare();
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>Where the previous file was moved, if it was damaged.</summary>
    public string? SetAsideFile { get; private init; }

    /// <param name="mayStartAfresh">Sets a damaged file aside instead of throwing. Right only where the game restores the profile.</param>
    public static BackendDatabase Open(string dataFolder, bool mayStartAfresh, ILogger logger)
    {
        string path = Path.Combine(dataFolder, FileName);
        bool isNew = !File.Exists(path);
        try
        {
            // SQLite would take an empty file for a new database.
            return isNew || new FileInfo(path).Length > 0
                ? new BackendDatabase(path)
                : throw SQLiteException.New(SQLite3.Result.Corrupt, "The file is empty.");
        }
        catch (SQLiteException damage) when (damage.Result is SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile)
        {
            if (!mayStartAfresh)
                throw new InvalidDataException($"{path} is damaged: {damage.Message}", damage);

            SetAside(path);
            logger.LogError($"{FileName} is damaged and was set aside: {damage.Message}");
            return new BackendDatabase(path) { SetAsideFile = path + Damaged };
        }
        catch when (isNew)
        {
            File.Delete(path);
            throw;
        }
    }

    /// <summary>Runs the calls inside as one commit. If it throws, nothing was changed.</summary>
    public void InTransaction(Action write)
    {
        lock (_gate)
        {
            // If a commit fails, the library's RunInTransaction leaves the transaction open, and nothing is committed from then on.
            _connection.Execute("begin");
            try
            {
                write();
                _connection.Execute("commit");
            }
            catch when (raw.sqlite3_get_autocommit(_connection.Handle) == 0)
            {
                _connection.Execute("rollback");
                throw;
            }
        }
    }

    public PlayerRow? FindPlayer(Guid playerId) => Query<PlayerRow>("select * from Players where Id = ?", playerId);

    public bool IsKnown(string keyHash) => Query<KeyRow>("select * from Keys where KeyHash = ? limit 1", keyHash) != null;

    public bool Opens(string keyHash, Guid playerId) =>
        Query<KeyRow>("select * from Keys where KeyHash = ? and PlayerId = ?", keyHash, playerId) != null;

    public Guid? FindLastPlayer(string keyHash) => Query<KeyRow>("select * from Keys where KeyHash = ? and IsLast", keyHash)?.PlayerId;

    /// <summary>Returns the player who has logged in last, with whatever key.</summary>
    public Guid? FindLastPlayer() => Query<PlayerRow>("select * from Players order by SessionStart desc limit 1")?.Id;

    public void Admit(string keyHash, Guid playerId) => Execute(
        "insert or ignore into Keys (KeyHash, PlayerId, IsLast) select ?, ?, 0 where (select count(*) from Keys where KeyHash = ?) < ?",
        keyHash, playerId, keyHash, MaxProfilesPerKey);

    public void SetLastPlayer(string keyHash, Guid playerId) =>
        Execute("update Keys set IsLast = (PlayerId = ?) where KeyHash = ?", playerId, keyHash);

    public Guid? FindLinkedPlayer(string codeHash) =>
        Query<SocialLinkRow>("select * from SocialLinks where CodeHash = ?", codeHash)?.PlayerId;

    public PromoUseRow? FindPromoUse(string code, Guid playerId) =>
        Query<PromoUseRow>("select * from PromoUses where Code = ? and PlayerId = ?", code, playerId);

    public int CountPromoUses(string code)
    {
        lock (_gate)
            return _connection.ExecuteScalar<int>("select count(*) from PromoUses where Code = ?", code);
    }

    public void MarkRedeemed(string code, Guid playerId) =>
        Execute("update PromoUses set IsRedeemed = 1 where Code = ? and PlayerId = ?", code, playerId);

    public void SavePlayer(PlayerRow player)
    {
        player.Checksum = HashUtils.ComputeHash(player.Profile);
        Save(player);
    }

    /// <summary>Inserts a row of any table, or replaces the one with the same key.</summary>
    public void Save(object row)
    {
        lock (_gate)
            _connection.InsertOrReplace(row);
    }

    public void Dispose()
    {
        lock (_gate)
            _connection.Dispose();
    }

    private static void SetAside(string path)
    {
        File.Move(path, path + Damaged, overwrite: true);
        File.Delete(path + "-shm");
        if (File.Exists(path + "-wal"))
            File.Move(path + "-wal", path + Damaged + "-wal", overwrite: true);
    }

    private void Prepare()
    {
        string verdict = _connection.ExecuteScalar<string>("pragma integrity_check(1)");
        if (verdict != "ok")
            throw SQLiteException.New(SQLite3.Result.Corrupt, verdict);

        _connection.EnableWriteAheadLogging();
        _connection.Execute("pragma synchronous = full");
        InTransaction(() => _connection.CreateTables<PlayerRow, KeyRow, SocialLinkRow, PromoUseRow>());

        // Tables that exist are not written, so a read-only file would not be noticed before the first login.
        _connection.Execute("pragma user_version = 1");
    }

    private T? Query<T>(string query, params object[] arguments) where T : new()
    {
        lock (_gate)
            return _connection.FindWithQuery<T>(query, arguments);
    }

    private void Execute(string statement, params object[] arguments)
    {
        lock (_gate)
            _connection.Execute(statement, arguments);
    }
}
