using S;

namespace MorvelLib.ServerClientUtils;

/// <summary>The debug log of all posted bodies. They contain the session and the profile, so it is written only for developers.</summary>
public static class RequestLog
{
    private static string? FilePath =>
        ContainerHolder.World.Application.DataFolder is { } folder ? System.IO.Path.Combine(folder, "requests.bin") : null;

    public static List<byte[]> Read() => File.Exists(FilePath)
        ? RecordSerializer.Deserialize<BenchmarkRequest>(File.ReadAllBytes(FilePath))?.SerializedRequest ?? []
        : [];

    public static void Append(byte[] body)
    {
        if (!LaunchOptions.Current.IsDeveloper || FilePath is not { } path)
            return;

        try
        {
            WholeFile.Write(path, RecordSerializer.Serialize(new BenchmarkRequest { SerializedRequest = [.. Read(), body] }), false);
        }
        catch (Exception exception) when (exception is RecordFormatException || WholeFile.IsIoError(exception))
        {
            EngineLog.Warning($"The request log cannot be written: {exception.Message}");
        }
    }
}
