using MorvelLib.ServerShared;

namespace MorvelLib.SharedLogicBase;

/// <summary>The id of a command: the CRC-32 of its argument record's name.</summary>
public static class CommandCode
{
    private const uint Polynomial = 0xEDB88320;

    private static readonly uint[] Remainders = [.. Enumerable.Range(0, 256).Select(value => RemainderOf((uint)value))];

    public static int CodeByName(string? cmdName)
    {
        if (string.IsNullOrEmpty(cmdName))
            return 0;

        var crc = uint.MaxValue;
        foreach (var value in StringUtils.GetBytes(cmdName))
            crc = Remainders[(byte)(crc ^ value)] ^ (crc >> 8);
        return (int)~crc;
    }

    private static uint RemainderOf(uint value)
    {
        for (var bit = 0; bit < 8; bit++)
            value = (value & 1) == 0 ? value >> 1 : (value >> 1) ^ Polynomial;
        return value;
    }
}
