using System.Runtime.InteropServices;
using System.Text;

namespace Brakmoor.Engine.Resources;

/// <summary>
/// A disk cache for generated content. A file is valid until the engine or the assembly with its recipe is rebuilt;
/// a damaged file counts as missing. Thread-safe.
/// </summary>
/// <param name="folder">The cache folder; null disables the cache.</param>
public sealed class BakedFiles(string? folder)
{
    /// <summary>Returns whether a file from this build exists, without verifying its content.</summary>
    public bool Has(string name, Delegate recipe)
    {
        if (PathOf(name) is not { } path || !File.Exists(path))
            return false;

        try
        {
            byte[] stamp = StampOf(name, recipe);
            using var reader = new BinaryReader(File.OpenRead(path));
            return reader.ReadBytes(stamp.Length).AsSpan().SequenceEqual(stamp);
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            return false;
        }
    }

    public T? Load<T>(string name, Delegate recipe, Func<BinaryReader, T> read) where T : class
    {
        if (PathOf(name) is not { } path || !File.Exists(path))
            return null;

        try
        {
            byte[] file = File.ReadAllBytes(path), stamp = StampOf(name, recipe);
            int end = file.Length - sizeof(uint);
            if (end < stamp.Length || !file.AsSpan().StartsWith(stamp))
                return null;
            if (Checksum(file.AsSpan(0, end)) != BitConverter.ToUInt32(file, end))
                throw new IOException("It is damaged.");

            return read(new BinaryReader(new MemoryStream(file, stamp.Length, end - stamp.Length)));
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Warning($"{Path.GetFileName(path)} cannot be read and is baked anew: {exception.Message}");
            return null;
        }
    }

    // File layout: a stamp of the name and build ids, the content, a checksum of both.
    public void Save(string name, Delegate recipe, Action<BinaryWriter> write)
    {
        if (PathOf(name) is not { } path)
            return;

        var content = new MemoryStream();
        var writer = new BinaryWriter(content);
        writer.Write(StampOf(name, recipe));
        write(writer);
        writer.Write(Checksum(content.GetBuffer().AsSpan(0, (int)content.Length)));
        try
        {
            WholeFile.Write(path, content.GetBuffer().AsSpan(0, (int)content.Length), isPrecious: false);
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Warning($"{Path.GetFileName(path)} cannot be kept: {exception.Message}");
        }
    }

    private string? PathOf(string name) => folder == null ? null : Path.Combine(folder, Uri.EscapeDataString(name) + ".baked");

    private static byte[] StampOf(string name, Delegate recipe) =>
        Encoding.UTF8.GetBytes($"{name} {recipe.Method.Module.ModuleVersionId} {typeof(BakedFiles).Module.ModuleVersionId}\n");

    private static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        uint sum = uint.MaxValue;
        foreach (ulong word in MemoryMarshal.Cast<byte, ulong>(bytes))
            sum = BitOperations.Crc32C(sum, word);
        foreach (byte rest in bytes[^(bytes.Length % sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }
}
