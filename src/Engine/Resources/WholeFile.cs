namespace Brakmoor.Engine.Resources;

/// <summary>Writes files atomically, so that a crash never leaves a partial file.</summary>
public static class WholeFile
{
    /// <summary>The suffix of a file that was set aside.</summary>
    public const string Damaged = ".damaged";

    /// <summary>The suffix of a file that was set aside although it may be whole, such as one that belongs to another user.</summary>
    public const string Unreadable = ".unreadable";

    private const string Draft = ".draft";

    /// <summary>Creates the folder if needed. On failure it throws and leaves the previous file unchanged.</summary>
    /// <param name="isPrecious">Flushes to disk, so that the file survives a power cut. Caches do not need this.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool isPrecious = true) =>
        Write(path, bytes, static (file, content) => file.Write(content), isPrecious);

    /// <summary>The same for content that is too large to collect in memory first. The callback may also read what it wrote.</summary>
    public static void Write<T>(string path, T content, Action<Stream, T> write, bool isPrecious) where T : allows ref struct
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string draft = $"{path}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}{Draft}";
        try
        {
            using (var file = new FileStream(draft, FileMode.Create, FileAccess.ReadWrite))
            {
                write(file, content);
                file.Flush(flushToDisk: isPrecious);
            }
            Replace(path, draft);
        }
        finally
        {
            File.Delete(draft);
        }
    }

    /// <summary>Deletes what killed processes left of unfinished writes. Only for a folder in which no other process writes.</summary>
    public static void DeleteDrafts(string folder)
    {
        string ownDrafts = $".{Environment.ProcessId}.";
        try
        {
            foreach (string file in Directory.EnumerateFiles(folder, "*" + Draft, SearchOption.AllDirectories))
                if (!Path.GetFileName(file).Contains(ownDrafts, StringComparison.Ordinal))
                    File.Delete(file);
        }
        catch (Exception exception) when (IsIoError(exception))
        {
            EngineLog.Warning($"Unfinished files in {folder} could not be deleted: {exception.Message}");
        }
    }

    /// <summary>Logs a damaged file and renames it by appending ".damaged".</summary>
    public static void SetAside(string path, string reason) => SetAside(path, reason, "is damaged", Damaged);

    /// <summary>Does the same after a failure to read a file, which is only called damaged if it could be opened.</summary>
    public static void SetAside(string path, Exception failure)
    {
        if (IsIoError(failure))
            SetAside(path, failure.Message, "cannot be read", Unreadable);
        else
            SetAside(path, failure.Message);
    }

    /// <summary>Returns whether a file was set aside or is the temporary file of an unfinished write.</summary>
    internal static bool IsLeftOver(string path) => Path.GetExtension(path) is Damaged or Unreadable or Draft;

    /// <summary>Returns whether an exception is an I/O or permission error, as opposed to a bug.</summary>
    public static bool IsIoError(Exception exception) => exception is IOException or UnauthorizedAccessException;

    private static void SetAside(string path, string reason, string state, string suffix)
    {
        try
        {
            File.Move(path, path + suffix, overwrite: true);
            EngineLog.Error($"{Path.GetFileName(path)} {state} and was set aside: {reason}");
        }
        catch (Exception exception) when (IsIoError(exception))
        {
            EngineLog.Error($"{Path.GetFileName(path)} {state} ({reason}) and could not be set aside: {exception.Message}");
        }
    }

    /// <summary>On Windows a file cannot be replaced while another program, such as a virus scanner, briefly has it open.</summary>
    private static void Replace(string path, string draft)
    {
        const int MaxAttempts = 10, PauseMilliseconds = 20;
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                File.Move(draft, path, overwrite: true);
                return;
            }
            catch (Exception exception) when (IsIoError(exception) && OperatingSystem.IsWindows() && attempt < MaxAttempts)
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }
}
