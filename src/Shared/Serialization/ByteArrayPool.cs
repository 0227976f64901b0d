namespace Brakmoor.Shared.Serialization;

/// <summary>A pool of short byte arrays, by exact length. Not thread-safe.</summary>
public sealed class ByteArrayPool
{
    /// <summary>Enough for the states of twelve vehicles and for most snapshots.</summary>
    private const int Longest = 512;

    private readonly Stack<byte[]>?[] _byLength = new Stack<byte[]>[Longest + 1];

    /// <summary>Returns an array to the pool. The caller must not use it afterwards.</summary>
    public void Return(byte[] bytes)
    {
        if (bytes.Length <= Longest)
            (_byLength[bytes.Length] ??= []).Push(bytes);
    }

    /// <summary>Returns a copy, in a pooled array if one of that length is free.</summary>
    public byte[] Copy(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length > Longest || _byLength[bytes.Length] is not { Count: > 0 } spares)
            return bytes.ToArray();

        byte[] copy = spares.Pop();
        bytes.CopyTo(copy);
        return copy;
    }
}
