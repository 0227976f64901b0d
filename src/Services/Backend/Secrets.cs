using System.Security.Cryptography;
using System.Text;

namespace Brakmoor.Services.Backend;

/// <summary>Account keys and sign-in codes are stored only as their SHA-256. Both methods return null for a malformed secret.</summary>
internal static class Secrets
{
    private const int AccountKeyDigits = 64;

    public static string? HashOfAccountKey(string? key) =>
        key is { Length: AccountKeyDigits } && key.All(char.IsAsciiHexDigit) ? HashOf(Convert.FromHexString(key)) : null;

    public static string? HashOfSignInCode(string? text) =>
        SignInCode.Normalize(text) is { } code ? HashOf(Encoding.ASCII.GetBytes(code)) : null;

    private static string HashOf(byte[] secret) => Convert.ToHexStringLower(SHA256.HashData(secret));
}
