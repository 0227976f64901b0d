using System.Buffers.Binary;

namespace MorvelLib.ServerShared;

/// <summary>Converts strings to the bytes that ids are computed from.</summary>
public static class StringUtils
{
    /// <summary>The string's code units, low byte first; unlike an encoding, it keeps lone surrogates.</summary>
    public static byte[] GetBytes(string text)
    {
        byte[] bytes = new byte[text.Length * sizeof(char)];
        for (int i = 0; i < text.Length; i++)
            BinaryPrimitives.WriteUInt16LittleEndian(bytes.AsSpan(i * sizeof(char)), text[i]);
        return bytes;
    }
}
