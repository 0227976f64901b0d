using System.Net;

namespace Brakmoor.Services.Http;

/// <summary>Serves the files of one folder, and nothing outside it. The root returns an empty page, which serves as a ping.</summary>
internal sealed class PublicFiles(string folder)
{
    public async Task<HttpReply> Get(string path)
    {
        if (path == "/")
            return new HttpReply(HttpStatusCode.OK);

        if (path.Split('/') is not ["", .. var names] || !names.All(IsPlainName))
            return new HttpReply(HttpStatusCode.NotFound);

        try
        {
            return new HttpReply(HttpStatusCode.OK, await File.ReadAllBytesAsync(Path.Combine([folder, .. names])));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return new HttpReply(HttpStatusCode.NotFound);
        }
    }

    private static bool IsPlainName(string name) =>
        name is [not '.', ..] && name.All(symbol => char.IsAsciiLetterOrDigit(symbol) || symbol is '.' or '-' or '_');
}
