namespace Brakmoor.Services.Http;

/// <summary>Finds the files of one folder, and nothing outside it.</summary>
internal sealed class PublicFiles(string folder)
{
    /// <summary>Returns null if there is no such file.</summary>
    public FileInfo? Find(string path)
    {
        if (path.Split('/') is not ["", .. var names] || !names.All(IsPlainName))
            return null;

        var file = new FileInfo(Path.Combine([folder, .. names]));
        return file.Exists ? file : null;
    }

    private static bool IsPlainName(string name) =>
        name is [not '.', ..] && name.All(symbol => char.IsAsciiLetterOrDigit(symbol) || symbol is '.' or '-' or '_');
}
