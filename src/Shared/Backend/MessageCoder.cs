using System.Security.Cryptography;

namespace MorvelLib.ServerShared;

/// <summary>Signs request bodies. A signed body is the MD5 digest of the signing key and the data, followed by the data.</summary>
public static class MessageCoder
{
    private const int SignatureLength = MD5.HashSizeInBytes;

    public static byte[] AddSignature(byte[] data, byte[] signingKey) => [.. Sign(data, signingKey), .. data];

    public static byte[] GetData(byte[] signedData) => signedData.Length > SignatureLength ? signedData[SignatureLength..] : [];

    public static bool CheckSignature(byte[] signedData, byte[] signingKey) =>
        signedData.Length >= SignatureLength
        && CryptographicOperations.FixedTimeEquals(
            signedData.AsSpan(0, SignatureLength), Sign(signedData.AsSpan(SignatureLength), signingKey));

    public static byte[] ConvertHexStringToByteArray(string hex) => hex.Length % 2 == 0
        ? Convert.FromHexString(hex)
        : throw new ArgumentException($"The binary key cannot have an odd number of digits: {hex.Length}");

    private static byte[] Sign(ReadOnlySpan<byte> data, byte[] signingKey)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        hash.AppendData(signingKey);
        hash.AppendData(data);
        return hash.GetHashAndReset();
    }
}
