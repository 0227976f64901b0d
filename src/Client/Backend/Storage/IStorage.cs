namespace MorvelLib.SaveSystem;

/// <summary>Persists the player's state, the commands that the backend has not confirmed, and a few strings.</summary>
/// <remarks>
/// A write that fails inside a transaction throws, so that the whole can be rolled back; on its own it is only logged.
/// A failed read of commands or of the state throws: it must not be mistaken for an empty save.
/// </remarks>
public interface IStorage : IDisposable
{
    bool IsHaveAnyCommands { get; }

    /// <summary>0 when there is no command.</summary>
    int FirstCommandSerial { get; }

    /// <summary>0 when there is no command.</summary>
    int LastCommandSerial { get; }

    /// <summary>The bytes of the saved state, if there is one.</summary>
    byte[]? UserProfile { get; set; }

    bool IsStorageEmpty { get; }

    /// <summary>Something that was committed may not have reached the disk.</summary>
    bool HasLostCommits { get; }

    /// <summary>Where a save that was found damaged in this run has been moved; null if there was none.</summary>
    string? SetAsideFile { get; set; }

    void BeginTransaction();

    void Commit();

    /// <summary>Drops the writes of the open transaction, if one is open.</summary>
    void Rollback();

    /// <summary>Waits until all commits are on the disk, and writes them again if they got lost. Throws if that is impossible.</summary>
    void Flush();

    /// <summary>Returns the system's reason for a failure of the storage, if it is known, or the failure itself.</summary>
    Exception FindCause(Exception failure);

    void AddCommand(Command cmd);

    /// <summary>In ascending order, both ends included.</summary>
    List<Command> GetCommands(int serialFrom, int serialTo);

    /// <summary>Both ends included. Returns the number of commands removed.</summary>
    int RemoveCommandsRange(int serialFrom, int serialTo);

    void SetString(string key, string val);

    string GetString(string key, string defaultValue);
}
