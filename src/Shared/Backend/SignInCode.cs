using System.Security.Cryptography;

namespace Brakmoor.Shared.Backend;

/// <summary>The secret that opens a profile on another machine: 128 random bits in eight groups, and a check group.</summary>
public static class SignInCode
{
    private const int SecretLength = 16, CheckLength = 2, GroupLength = 4;

    public static string Create() => Format(RandomNumberGenerator.GetBytes(SecretLength));

    /// <summary>Returns the code in its standard form, or null if it is incomplete or mistyped. Ignores case and separators.</summary>
    public static string? Normalize(string? text)
    {
        string digits = string.Concat((text ?? "").Where(symbol => symbol != '-' && !char.IsWhiteSpace(symbol)));
        if (digits.Length != 2 * (SecretLength + CheckLength) || !digits.All(char.IsAsciiHexDigit))
            return null;

        byte[] bytes = Convert.FromHexString(digits);
        byte[] secret = bytes[..SecretLength];
        return CheckOf(secret).SequenceEqual(bytes[SecretLength..]) ? Format(secret) : null;
    }

    private static byte[] CheckOf(byte[] secret) => SHA256.HashData(secret)[..CheckLength];

    private static string Format(byte[] secret) =>
        string.Join('-', Convert.ToHexString([.. secret, .. CheckOf(secret)]).Chunk(GroupLength).Select(group => new string(group)));
}
