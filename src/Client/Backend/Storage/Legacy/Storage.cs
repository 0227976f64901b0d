using MorvelLib.ServerLogClient;
using MorvelLib.SharedLogicBase;

namespace MorvelLib.SaveSystem.FileSystemStorage;

/// <summary>The plain files in which older versions of the game saved. The game only reads them, to migrate them once.</summary>
/// <remarks>A damaged file is renamed, never deleted, and what is intact at the head of the command log is still read.</remarks>
public sealed class Storage(string savePath, Preferences preferences) : IStorage
{
    public const string SaveCrcKey = "SaveCRC";

    private const string LogTag = "SaveSystem";

    public string SavePath => System.IO.Path.Combine(savePath, "saveRealtime.bin");

    public string SavePathBak => SavePath + ".bak";

    public string DiskLogPath => System.IO.Path.Combine(savePath, "commands.bin");

    public string? SetAsideFile { get; set; }

    public bool IsStorageEmpty => !File.Exists(SavePath);

    public bool IsHaveAnyCommands => new FileInfo(DiskLogPath) is { Exists: true, Length: > 0 };

    public bool HasLostCommits => false;

    public int FirstCommandSerial => ReadAllCommandsFromDisk().FirstOrDefault()?.SerialNumber ?? 0;

    public int LastCommandSerial => ReadAllCommandsFromDisk().LastOrDefault()?.SerialNumber ?? 0;

    public byte[]? UserProfile
    {
        get => IsStorageEmpty ? null : Verify(File.ReadAllBytes(SavePath)) ?? ReadBackup();
        set => SaveSerializedStateOnDisk(value ?? []);
    }

    public static Storage? MakeDefaultStorage() =>
        ContainerHolder.World is { Application.DataFolder: { } folder } world ? new Storage(folder, world.Preferences) : null;

    // Files have no transactions.
    public void BeginTransaction() { }

    public void Commit() { }

    public void Rollback() { }

    public void Flush() { }

    public Exception FindCause(Exception failure) => failure;

    public void AddCommand(Command cmd) => File.AppendAllBytes(DiskLogPath, CommandLog.Encode(cmd));

    public List<Command> GetCommands(int serialFrom, int serialTo) =>
        ReadAllCommandsFromDisk().FindAll(command => command.SerialNumber >= serialFrom && command.SerialNumber <= serialTo);

    /// <summary>The log can only lose its head, up to the record that ends with the second number.</summary>
    public int RemoveCommandsRange(int serialFrom, int serialTo)
    {
        if (serialFrom != FirstCommandSerial)
            EngineLog.Error("FileSystemStorage.Storage doesn't support removing not from the first command");

        var records = ReadRecords();
        int last = records.FindIndex(record => record.Commands.LastOrDefault()?.SerialNumber == serialTo);
        if (last < 0)
        {
            EngineLog.Error($"Can't find command with serialTo = {serialTo}");
            return 0;
        }

        WholeFile.Write(DiskLogPath, File.ReadAllBytes(DiskLogPath).AsSpan(records[last].End));
        return records.Take(last + 1).Sum(record => record.Commands.Count);
    }

    public List<Command> ReadAllCommandsFromDisk() => [.. ReadRecords().SelectMany(record => record.Commands)];

    public void SaveSerializedStateOnDisk(byte[] data)
    {
        if (!IsStorageEmpty)
            File.Copy(SavePath, SavePathBak, overwrite: true);

        WholeFile.Write(SavePath, data);
        preferences.Set(SaveCrcKey, (int)Crc32.Compute(data));
    }

    public void SetString(string key, string val) => preferences.Set(key, val);

    public string GetString(string key, string defaultValue) => preferences.GetText(key, defaultValue);

    public void Dispose() { }

    // A checksum of 0 means that none was stored.
    private byte[]? Verify(byte[] state)
    {
        int checksum = preferences.GetInt(SaveCrcKey);
        if (checksum == 0 || checksum == (int)Crc32.Compute(state))
            return state;

        WholeFile.SetAside(SavePath, "FileSystemStorage.Storage: file with UserProfile has wrong CRC, returning null!");
        SetAsideFile = SavePath + WholeFile.Damaged;
        return null;
    }

    /// <summary>Returns the save before the last one, if there is one. The command log may still hold what followed it.</summary>
    private byte[]? ReadBackup() => File.Exists(SavePathBak) ? File.ReadAllBytes(SavePathBak) : null;

    private List<(List<Command> Commands, int End)> ReadRecords()
    {
        List<(List<Command>, int)> records = [];
        try
        {
            foreach (var record in CommandLog.Decode(IsHaveAnyCommands ? File.ReadAllBytes(DiskLogPath) : []))
                records.Add(record);
        }
        catch (FormatException damage)
        {
            ServerLog.LogError(LogTag, "CommandProcessor: Can't restore serialized SL commands from disk. " + damage.Message);
        }

        return records;
    }
}
