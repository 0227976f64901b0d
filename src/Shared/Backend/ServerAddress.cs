using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Brakmoor.Shared.Backend;

/// <summary>The address of the services' HTTP server: "https://host:50626", optionally followed by "#" and a key hash.</summary>
/// <param name="Root">Scheme, host and port, without a trailing slash.</param>
/// <param name="KeyHash">The SHA-256 of the only public key to accept; null for the usual certificate check.</param>
public sealed record ServerAddress(string Root, string? KeyHash = null)
{
    public string Host => new Uri(Root).DnsSafeHost;

    public bool IsLoopback => new Uri(Root).IsLoopback;

    /// <summary>A short name for the server that is safe in file names. With a key hash it survives a change of host.</summary>
    public string Id => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(KeyHash ?? $"{Host}:{new Uri(Root).Port}")), 0, 8);

    /// <summary>Whether nobody on the network can read or change what is sent to this address.</summary>
    public static bool IsSecure(Uri address) => address.Scheme == Uri.UriSchemeHttps
        || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback);

    public static string KeyHashOf(X509Certificate2 certificate) =>
        Convert.ToHexStringLower(SHA256.HashData(certificate.PublicKey.ExportSubjectPublicKeyInfo()));

    /// <summary>Accepts only addresses that use TLS or are on this machine.</summary>
    public static bool TryParse(string? text, [NotNullWhen(true)] out ServerAddress? address)
    {
        address = null;
        if (!Uri.TryCreate(text?.Trim(), UriKind.Absolute, out var uri) || !IsSecure(uri) || uri.PathAndQuery != "/" || uri.UserInfo != "")
            return false;

        string? keyHash = uri.Fragment == "" ? null : uri.Fragment[1..].ToLowerInvariant();
        if (keyHash != null && (uri.Scheme != Uri.UriSchemeHttps || !IsSha256(keyHash)))
            return false;

        address = new ServerAddress(uri.GetLeftPart(UriPartial.Authority), keyHash);
        return true;
    }

    public override string ToString() => KeyHash == null ? Root : $"{Root}#{KeyHash}";

    private static bool IsSha256(string hex) => hex.Length == 2 * SHA256.HashSizeInBytes && hex.All(char.IsAsciiHexDigit);
}
