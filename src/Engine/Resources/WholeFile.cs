namespace Brakmoor.Engine.Resources;

/// <summary>Files that are written whole or not at all, whenever the process may end.</summary>
public static class WholeFile
{
    /// <summary>Ends the name of a file that was set aside.</summary>
    public const string Damaged = ".damaged";

    private const string Draft = ".draft";

    /// <summary>Makes the folder if need be. A failure is thrown, and leaves the former file as it was.</summary>
    /// <param name="isPrecious">Waits until the disk has it, so that it outlasts a power cut, too. Caches need not.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool isPrecious = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string draft = $"{path}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}{Draft}";
        try
        {
            using (var file = new FileStream(draft, FileMode.Create, FileAccess.Write))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: isPrecious);
            }
            File.Move(draft, path, overwrite: true);
        }
        finally
        {
            File.Delete(draft);
        }
    }

    /// <summary>Reports a damaged file and moves it out of the way, to the same name with ".damaged" behind it.</summary>
    public static void SetAside(string path, string reason)
    {
        try
        {
            File.Move(path, path + Damaged, overwrite: true);
            EngineLog.Error($"{Path.GetFileName(path)} is damaged and was set aside: {reason}");
        }
        catch (Exception exception) when (IsFileTrouble(exception))
        {
            EngineLog.Error($"{Path.GetFileName(path)} is damaged ({reason}) and could not be set aside: {exception.Message}");
        }
    }

    /// <summary>Whether a file was set aside, or is the draft of a write that never ended.</summary>
    internal static bool IsLeftOver(string path) => Path.GetExtension(path) is Damaged or Draft;

    /// <summary>Whether an exception comes from the disk or its rights, and not from a mistake in the program.</summary>
    public static bool IsFileTrouble(Exception exception) => exception is IOException or UnauthorizedAccessException;
}
