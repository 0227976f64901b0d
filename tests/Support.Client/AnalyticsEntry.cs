using System.Text.Json;
using Brakmoor.Client.Analytics;

namespace Brakmoor.Testing;

/// <summary>One line of a game's analytics file.</summary>
public sealed record AnalyticsEntry(string Outlet, string Kind, string Name, OrderedDictionary<string, JsonElement> Parameters)
{
    /// <summary>Returns a parameter as text.</summary>
    public string this[string parameter] => Parameters[parameter].ToString();

    /// <summary>Reads the whole file, once all that was sent has been written.</summary>
    public static List<AnalyticsEntry> ReadAll(RunningGame game)
    {
        ((AnalyticsFile)game.Get<IAnalyticsOutlet>()).Flush();
        var lines = File.ReadLines(System.IO.Path.Combine(game.DataFolder, AnalyticsFile.Name));
        return [.. lines.Select(line => JsonSerializer.Deserialize<AnalyticsEntry>(line, JsonSerializerOptions.Web)!)];
    }

    public long Number(string parameter) => Parameters[parameter].GetInt64();

    /// <summary>Returns the values of some parameters, separated by spaces.</summary>
    public string Values(params string[] parameters) => string.Join(' ', parameters.Select(parameter => this[parameter]));
}
