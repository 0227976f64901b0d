/*
 * Copies from the stream's current position, not its start, and leaves it open.
 */
namespace ServerShared;

/// <summary>Reads streams to their end.</summary>
public static class StreamExtensions
{
    public static byte[] ReadAll(this Stream stream)
    {
        using var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        return bytes.ToArray();
    }
}
