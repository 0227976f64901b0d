/*
 * Computes the checksum one byte at a time from a table of 256 remainders, built once when the
 * class is initialized.
 */
namespace MorvelLib.SharedLogicBase;

/// <summary>The standard CRC-32, as in zlib and PNG.</summary>
public static class Crc32
{
    private const uint Polynomial = 0xEDB88320;

    private static readonly uint[] Remainders = [.. Enumerable.Range(0, 256).Select(value => RemainderOf((uint)value))];

    public static uint Compute(ReadOnlySpan<byte> bytes)
    {
        uint crc = uint.MaxValue;
        // The low byte picks the remainder. Empty input gives 0, as the two inversions cancel out.
        foreach (byte value in bytes)
            crc = Remainders[(byte)(crc ^ value)] ^ (crc >> 8);
        return ~crc;
    }

    private static uint RemainderOf(uint value)
    {
        for (int bit = 0; bit < 8; bit++)
            value = (value & 1) == 0 ? value >> 1 : (value >> 1) ^ Polynomial;
        return value;
    }
}
