using ServerShared;

namespace MorvelLib.Utils;

/// <summary>Reads binary readers to their end.</summary>
public static class BinaryUtils
{
    public static byte[] ReadAllBytes(this BinaryReader reader) => reader.BaseStream.ReadAll();
}
