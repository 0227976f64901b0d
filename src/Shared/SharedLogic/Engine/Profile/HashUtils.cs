namespace MorvelLib.SharedLogicBase;

/// <summary>The function behind the control hash: FNV-1a, then a final mix whose shifts keep the sign.</summary>
public static class HashUtils
{
    private const int OffsetBasis = unchecked((int)2166136261);
    private const int Prime = 16777619;

    public static int ComputeHash(ReadOnlySpan<byte> data)
    {
        int hash = OffsetBasis;
        foreach (byte value in data)
            hash = (hash ^ value) * Prime;

        hash += hash << 13;
        hash ^= hash >> 7;
        hash += hash << 3;
        hash ^= hash >> 17;
        hash += hash << 5;
        return hash;
    }
}
