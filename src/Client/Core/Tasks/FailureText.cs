using SQLite;

namespace Brakmoor.Client.Core;

/// <summary>The localization keys that explain a failure to the player: what happened, why, and what to do about it.</summary>
public sealed record FailureText(string TitleKey, string MessageKey, string HintKey)
{
    // The system's error codes, as an IOException carries them: ENOSPC and EROFS, and Windows' two codes for a full disk.
    private const int NoSpace = 28, ReadOnlyFileSystem = 30, WindowsHandleDiskFull = unchecked((int)0x80070027);
    private const int WindowsDiskFull = unchecked((int)0x80070070);

    /// <summary>Takes the place of "{0}" in the message.</summary>
    public string Detail { get; init; } = "";

    public static FailureText DiskFull { get; } = Under("Error/DiskFull");

    public static FailureText FolderMissing { get; } = Under("Error/FolderMissing");

    public static FailureText FolderNotWritable { get; } = Under("Error/FolderNotWritable");

    public static FailureText TimedOut { get; } = Under("Error/TimedOut");

    public static FailureText RoomLost { get; } =
        new("Error/PhotonRoomJoinFailed/Title", "Error/RoomLost/Message", "Error/PhotonRoomJoinFailed/Hint");

    /// <summary>The server itself answers, but not at a port that battles need.</summary>
    /// <param name="port">With its protocol: "UDP 5055".</param>
    public static FailureText PortClosed(string port) =>
        new("Error/PhotonConnectionTimeout/Title", "Error/PortClosed/Message", "Error/PortClosed/Hint") { Detail = port };

    /// <summary>The keys "Title", "Message" and "Hint" below a common prefix.</summary>
    public static FailureText Under(string prefix) => new($"{prefix}/Title", $"{prefix}/Message", $"{prefix}/Hint");

    /// <summary>Returns the explanation of an exception or of its cause, or null if it is a fault of the program.</summary>
    public static FailureText? Of(Exception? exception) => exception switch
    {
        null => null,
        TaskFailedException failure => failure.Text,
        TimeoutException => TimedOut,
        DirectoryNotFoundException => FolderMissing,
        IOException { HResult: NoSpace or WindowsDiskFull or WindowsHandleDiskFull } => DiskFull,

        // SQLite reports an I/O error when there is no room for the index of its journal.
        SQLiteException { Result: SQLite3.Result.Full or SQLite3.Result.IOError } => DiskFull,
        SQLiteException { Result: SQLite3.Result.ReadOnly or SQLite3.Result.CannotOpen or SQLite3.Result.Perm } => FolderNotWritable,
        UnauthorizedAccessException or IOException { HResult: ReadOnlyFileSystem } => FolderNotWritable,
        _ => Of(exception.InnerException),
    };
}
