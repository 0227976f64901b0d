using Brakmoor.Client.Backend;
using MorvelLib.ServerLogClient;
using MorvelLib.Utils;
using SQLite;

namespace MorvelLib.SaveSystem.SQLiteStorage;

/// <summary>The local storage as an SQLite database.</summary>
public sealed class Storage : IStorage
{
    private const string LogTag = "Storage";

    private readonly DatabaseFile _file;

    /// <summary>Opens or creates the database. A damaged one is set aside; one that merely cannot be read now throws.</summary>
    /// <param name="path">Null for an in-memory database.</param>
    public Storage(string? path)
    {
        _file = DatabaseFile.Open(path, typeof(Command), typeof(UserProfile), typeof(StringPair));
        SetAsideFile = _file.SetAsideFile;
    }

    public string? SetAsideFile { get; set; }

    public bool IsHaveAnyCommands => Database.ExecuteScalar<int>("select count(SerialNumber) from Command") > 0;

    public int FirstCommandSerial => Database.ExecuteScalar<int?>("select min(SerialNumber) from Command") ?? 0;

    public int LastCommandSerial => Database.ExecuteScalar<int?>("select max(SerialNumber) from Command") ?? 0;

    public byte[]? UserProfile
    {
        get => Database.Find<UserProfile>(SQLiteStorage.UserProfile.OnlyId)?.Data;
        set => Write("UserProfile.set", () => Database.InsertOrReplace(new UserProfile { Data = value }));
    }

    public bool IsStorageEmpty => UserProfile == null;

    public bool HasLostCommits => _file.HasLostCommits;

    private SQLiteConnection Database => _file.Connection;

    public static IStorage MakeDefaultStorage(string pathSuffix = "") =>
        new Storage(ContainerHolder.World.Application.DataFolder is { } folder
            ? System.IO.Path.Combine(folder, $"database{pathSuffix}.sqlite")
            : null);

    /// <summary>Opens the player's database for the rest of the run, unless the container has a storage.</summary>
    public static void TryRegisterDefaultSqLiteStorage()
    {
        var container = ContainerHolder.Container;
        if (container.IsRegistred<IStorage>())
            return;

        var storage = MakeDefaultStorage(ServicesConnection.CurrentSuffix);
        var keeper = new DisposableHandler { Content = storage };
        keeper.SceneObject.Name = nameof(IStorage);
        ContainerHolder.World.Scenes.Lasting.Add(keeper);
        container.RegisterInstance(storage);
    }

    public void BeginTransaction() => Database.BeginTransaction();

    public void Commit()
    {
        Database.Commit();
        _file.FlushSoon();
    }

    public void Rollback() => _file.Rollback();

    public void Flush() => _file.Flush();

    public Exception FindCause(Exception failure) => _file.FindCause(failure);

    public void AddCommand(Command cmd) => Write("AddCommand: ", () => Database.Insert(cmd));

    public List<Command> GetCommands(int serialFrom, int serialTo) =>
        Database.Query<Command>("select * from Command where SerialNumber between ? and ? order by SerialNumber", serialFrom, serialTo);

    public int RemoveCommandsRange(int serialFrom, int serialTo) => serialFrom == 0 && serialTo == 0
        ? 0
        : Write("RemoveCommand: ", () => Database.Execute("delete from Command where SerialNumber between ? and ?", serialFrom, serialTo));

    public void SetString(string key, string val) =>
        Write("SetString", () => (FindString(key) ?? "") == val ? 0 : Database.InsertOrReplace(new StringPair { Key = key, Value = val }));

    public string GetString(string key, string defaultValue)
    {
        try
        {
            return FindString(key) ?? defaultValue;
        }
        catch (SQLiteException exception)
        {
            ServerLog.LogException(LogTag, "GetString" + exception.Message);
            return defaultValue;
        }
    }

    public void Dispose() => _file.Dispose();

    private string? FindString(string key) => Database.ExecuteScalar<string?>("select Value from StringPair where Key = ?", key);

    private int Write(string failureText, Func<int> changeRows)
    {
        bool standsAlone = !Database.IsInTransaction;
        try
        {
            return changeRows();
        }
        catch (SQLiteException exception) when (standsAlone)
        {
            ServerLog.LogException(LogTag, failureText + exception.Message);
            return 0;
        }
    }
}
