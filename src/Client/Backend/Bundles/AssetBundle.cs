using System.IO.Compression;
using System.Text;
using System.Text.Json;
using ServerShared;

namespace Common.Core.Features.ContentDelivery;

/// <summary>The files of one bundle, in memory. A bundle is a ZIP archive of data, and never holds code.</summary>
internal sealed class AssetBundle
{
    private const long MaxUnpackedLength = 256 << 20;

    private readonly Dictionary<string, byte[]> _files = [];

    /// <exception cref="InvalidDataException">The bytes are not such an archive.</exception>
    public AssetBundle(byte[] archive)
    {
        using var zip = new ZipArchive(new MemoryStream(archive), ZipArchiveMode.Read);
        if (zip.Entries.Sum(entry => (double)entry.Length) > MaxUnpackedLength)
            throw new InvalidDataException("The bundle is too large.");

        foreach (var entry in zip.Entries)
        {
            using var file = entry.Open();
            _files[entry.FullName] = file.ReadAll();
        }
    }

    /// <summary>Returns a file as bytes, as text, or parsed from JSON; null if the bundle has no such file.</summary>
    public T? LoadAsset<T>(string name) where T : class
    {
        if (!_files.TryGetValue(name, out byte[]? bytes))
            return null;

        if (typeof(T) == typeof(string))
            return Encoding.UTF8.GetString(bytes) as T;

        return bytes as T ?? JsonSerializer.Deserialize<T>(bytes);
    }
}
