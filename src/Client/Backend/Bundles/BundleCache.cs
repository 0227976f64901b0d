using System.Security.Cryptography;

namespace Common.Core.Features.ContentDelivery;

/// <summary>Downloaded bundles on disk, by name and hash. The hash is checked on the way in and again on the way out.</summary>
/// <param name="folder">Null to cache nothing.</param>
internal sealed class BundleCache(string? folder)
{
    /// <summary>A bundle's hash is the first 128 bits of its SHA-256.</summary>
    public const int HashDigits = 32;

    public static bool Matches(byte[] archive, string hash) => Convert.ToHexStringLower(SHA256.HashData(archive))[..HashDigits] == hash;

    public bool HasAnyVersion(string bundleName) =>
        Directory.Exists(FolderOf(bundleName)) && Directory.EnumerateFiles(FolderOf(bundleName)!).Any();

    /// <summary>Returns null if this version is missing or damaged.</summary>
    public byte[]? Read(string bundleName, string hash)
    {
        string? path = PathOf(bundleName, hash);
        try
        {
            if (!File.Exists(path))
                return null;

            byte[] archive = File.ReadAllBytes(path);
            if (Matches(archive, hash))
                return archive;

            EngineLog.Warning($"The cached bundle {bundleName} is damaged and will be downloaded again.");
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Warning($"The cached bundle {bundleName} cannot be read: {exception.Message}");
        }

        return null;
    }

    /// <summary>
    /// Replaces the bundle's other versions. A failure is only logged: the bundle is then downloaded again when it is next needed.
    /// </summary>
    public void Write(string bundleName, string hash, byte[] archive)
    {
        if (PathOf(bundleName, hash) is not { } path)
            return;

        try
        {
            WholeFile.Write(path, archive, isPrecious: false);
            foreach (string version in Directory.GetFiles(FolderOf(bundleName)!))
            {
                if (version != path)
                    File.Delete(version);
            }
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Warning($"The bundle {bundleName} cannot be cached: {exception.Message}");
        }
    }

    private string? FolderOf(string bundleName) => folder == null ? null : System.IO.Path.Combine(folder, bundleName);

    private string? PathOf(string bundleName, string hash) => folder == null ? null : System.IO.Path.Combine(folder, bundleName, hash);
}
