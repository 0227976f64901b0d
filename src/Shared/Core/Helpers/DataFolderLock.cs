namespace Brakmoor.Shared.Core;

/// <summary>Keeps a second game, or second services, out of a data folder, where each would overwrite the other's progress.</summary>
/// <remarks>The system releases the lock however the process ends.</remarks>
public sealed class DataFolderLock : IDisposable
{
    // EWOULDBLOCK on Linux and on macOS, and Windows' sharing violation.
    private static readonly int[] InUseCodes = [11, 35, unchecked((int)0x80070020)];

    private readonly FileStream? _file;

    public DataFolderLock(string dataFolder)
    {
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.None };
        if (OperatingSystem.IsWindows())
            options.Share = FileShare.Read;   // enough there, and the folder can be copied
        else
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        try
        {
            Directory.CreateDirectory(dataFolder);
            _file = new FileStream(Path.Combine(dataFolder, "game.lock"), options);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A folder that cannot be written is reported by the start, which explains it.
            IsTaken = InUseCodes.Contains(exception.HResult);
        }
    }

    /// <summary>Another process, or another part of this one, holds the lock.</summary>
    public bool IsTaken { get; }

    public void Dispose() => _file?.Dispose();
}
