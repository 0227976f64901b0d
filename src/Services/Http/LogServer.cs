using System.Net;

namespace Brakmoor.Services.Http;

/// <summary>Appends the log lines and error reports of known games to one file, one request per line.</summary>
internal sealed class LogServer(string dataFolder, Func<string?, bool> isKnownKey)
{
    public const string FileName = "clients.log";

    private const long MaxFileLength = 10 << 20;

    private readonly Lock _gate = new();

    public HttpReply Write(HttpCall call)
    {
        if (call.Name is not ("WriteLog.ashx" or "CountLogError.ashx"))
            return new HttpReply(HttpStatusCode.NotFound);

        if (!isKnownKey(call.AccountKey))
            return new HttpReply(HttpStatusCode.Unauthorized);

        // Control characters would let a sender forge lines, or drive the terminal of whoever reads the file.
        byte[] line = [.. call.Body.Select(value => Math.Max(value, (byte)' ')), (byte)'\n'];
        lock (_gate)
        {
            using var file = SecretFile.OpenOrCreate(Path.Combine(dataFolder, FileName));
            if (file.Length + line.Length > MaxFileLength)
                file.SetLength(0);

            file.Seek(0, SeekOrigin.End);
            file.Write(line);
        }

        return new HttpReply(HttpStatusCode.OK);
    }
}
