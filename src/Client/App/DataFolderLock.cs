namespace Brakmoor.Client.App;

/// <summary>Keeps a second game out of a data folder, where each would overwrite the other's progress.</summary>
/// <remarks>The system releases the lock however the process ends.</remarks>
public sealed class DataFolderLock : IDisposable
{
    // EWOULDBLOCK on Linux and on macOS, and Windows' sharing violation.
    private static readonly int[] InUseCodes = [11, 35, unchecked((int)0x80070020)];

    private readonly FileStream? _file;

    public DataFolderLock(string dataFolder)
    {
        try
        {
            Directory.CreateDirectory(dataFolder);
            _file = File.Open(System.IO.Path.Combine(dataFolder, "game.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            // A folder that cannot be written is reported by the start, which explains it.
            IsHeldByAnotherGame = InUseCodes.Contains(exception.HResult);
        }
    }

    public bool IsHeldByAnotherGame { get; }

    public void Dispose() => _file?.Dispose();
}
