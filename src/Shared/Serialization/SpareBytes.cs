namespace Brakmoor.Shared.Serialization;

/// <summary>Short payloads that have been read, kept to carry the next ones of just their length. For one thread at a time.</summary>
public sealed class SpareBytes
{
    private const int Longest = 128;

    private readonly Stack<byte[]>?[] _byLength = new Stack<byte[]>[Longest + 1];

    /// <summary>Nobody may hold on to the array.</summary>
    public void TakeBack(byte[] bytes)
    {
        if (bytes.Length <= Longest)
            (_byLength[bytes.Length] ??= []).Push(bytes);
    }

    internal byte[] Copy(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length > Longest || _byLength[bytes.Length] is not { Count: > 0 } spares)
            return bytes.ToArray();

        var copy = spares.Pop();
        bytes.CopyTo(copy);
        return copy;
    }
}
