using MorvelLib.ServerShared;

namespace MorvelLib.SharedLogicBase;

/// <summary>The id of a command: the CRC-32 of its argument record's name.</summary>
public static class CommandCode
{
    public static int CodeByName(string? cmdName) => string.IsNullOrEmpty(cmdName) ? 0 : (int)Crc32.Compute(StringUtils.GetBytes(cmdName));
}
