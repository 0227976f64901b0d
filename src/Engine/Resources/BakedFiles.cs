using System.Buffers;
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
    /// <summary>Files are streamed, since a map's has some hundred megabytes. A multiple of the checksum's word.</summary>
    private const int ChunkBytes = 1 << 16;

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
            byte[] stamp = StampOf(name, recipe);
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
            var reader = new BinaryReader(file);
            long end = file.Length - sizeof(uint);
            if (end < stamp.Length || !reader.ReadBytes(stamp.Length).AsSpan().SequenceEqual(stamp))
                return null;
            if (Checksum(file, end) != reader.ReadUInt32())
                throw new IOException("It is damaged.");

            file.Position = stamp.Length;
            return read(reader);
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

        try
        {
            WholeFile.Write(path, StampOf(name, recipe), WriteFile, isPrecious: false);
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Warning($"{Path.GetFileName(path)} cannot be kept: {exception.Message}");
        }

        void WriteFile(Stream file, byte[] stamp)
        {
            var writer = new BinaryWriter(file);
            writer.Write(stamp);
            write(writer);
            writer.Write(Checksum(file, file.Length));
        }
    }

    private string? PathOf(string name) => folder == null ? null : Path.Combine(folder, Uri.EscapeDataString(name) + ".baked");

    private static byte[] StampOf(string name, Delegate recipe) =>
        Encoding.UTF8.GetBytes($"{name} {recipe.Method.Module.ModuleVersionId} {typeof(BakedFiles).Module.ModuleVersionId}\n");

    /// <summary>Reads the file from its start, and leaves its position at <paramref name="end"/>.</summary>
    private static uint Checksum(Stream file, long end)
    {
        uint sum = uint.MaxValue;
        byte[] buffer = ArrayPool<byte>.Shared.Rent(ChunkBytes);
        file.Position = 0;
        while (file.Position < end)
        {
            var chunk = buffer.AsSpan(0, (int)Math.Min(ChunkBytes, end - file.Position));
            file.ReadExactly(chunk);
            sum = AddTo(sum, chunk);
        }

        ArrayPool<byte>.Shared.Return(buffer);
        return sum;
    }

    private static uint AddTo(uint sum, ReadOnlySpan<byte> bytes)
    {
        foreach (ulong word in MemoryMarshal.Cast<byte, ulong>(bytes))
            sum = BitOperations.Crc32C(sum, word);
        foreach (byte rest in bytes[^(bytes.Length % sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }
}
