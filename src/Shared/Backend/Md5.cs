using System.Security.Cryptography;

namespace MorvelLib.ServerShared;

/// <summary>The digest of request signatures.</summary>
public static class Md5
{
    public static byte[] MD5byteArray(ReadOnlySpan<byte> bytes) => MD5.HashData(bytes);

    public static string MD5string(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5byteArray(bytes));
}
