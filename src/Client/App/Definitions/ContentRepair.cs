using System.Text.Json;

namespace Brakmoor.Client.App;

/// <summary>
/// The program carries a copy of each of its tables. One that is missing or no longer JSON is put back from there;
/// one that was merely edited stays as it is.
/// </summary>
public static class ContentRepair
{
    private const string Prefix = "content/";

    private static readonly JsonDocumentOptions Lenient = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    public static void Run(string contentFolder)
    {
        var program = typeof(ContentRepair).Assembly;
        foreach (string name in program.GetManifestResourceNames().Where(name => name.StartsWith(Prefix, StringComparison.Ordinal)))
        {
            using var stream = program.GetManifestResourceStream(name)!;
            var original = new byte[stream.Length];
            stream.ReadExactly(original);
            string path = System.IO.Path.Combine(contentFolder, name[Prefix.Length..]);
            try
            {
                Repair(path, original);
            }
            catch (Exception exception) when (WholeFile.IsFileTrouble(exception))
            {
                EngineLog.Error($"{name} cannot be put back: {exception.Message}");
            }
        }
    }

    private static void Repair(string path, byte[] original)
    {
        if (!File.Exists(path))
            EngineLog.Error($"{System.IO.Path.GetFileName(path)} is missing and is put back.");
        else if (FindDamage(path, original) is { } damage)
            WholeFile.SetAside(path, damage);
        else
            return;

        WholeFile.Write(path, original);
    }

    private static string? FindDamage(string path, byte[] original)
    {
        if (File.ReadAllBytes(path).AsSpan().SequenceEqual(original))
            return null;

        try
        {
            JsonDocument.Parse(File.ReadAllText(path), Lenient).Dispose();
            return null;
        }
        catch (JsonException exception)
        {
            return exception.Message;
        }
    }
}
