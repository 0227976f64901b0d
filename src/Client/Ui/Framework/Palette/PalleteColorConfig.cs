using System.Reflection;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>A colour under a key or, with a mapping key, another name for that key's colour.</summary>
public sealed record PalleteColorConfigRecord(string RecordKey, Colour Value, string? MappingKey = null);

/// <summary>The UI colours by key, for data that refers to colours by name.</summary>
public sealed class PalleteColorConfig(IEnumerable<PalleteColorConfigRecord> records) : SingletonConfigAsset<PalleteColorConfig>
{
    /// <summary>Magenta, so that a wrong key is noticed.</summary>
    public static readonly Colour Missing = new(0xFF00FF);

    private readonly Dictionary<string, PalleteColorConfigRecord> _records = records.ToDictionary(record => record.RecordKey);

    public Colour GetRawColor(string? key)
    {
        if (key == null || !_records.TryGetValue(key, out var record))
            return Missing;

        HashSet<string> followed = [];
        while (record.MappingKey is { } next && followed.Add(next) && _records.TryGetValue(next, out var mapped))
            record = mapped;

        return record.Value;
    }

    /// <summary>The game's palette is the kit's: every <see cref="Hue"/> under its name, and the lights of the control points.</summary>
    [Asset("Config/PalleteColorConfig")]
    private static PalleteColorConfig OfKit() => new(
    [
        .. from field in typeof(Hue).GetFields(BindingFlags.Public | BindingFlags.Static)
           where field.FieldType == typeof(Colour)
           select new PalleteColorConfigRecord(field.Name, (Colour)field.GetValue(null)!),
        new("Game/Allied/Checkpoint/base", Hue.OwnTeam),
        new("Game/Hostile/Checkpoint/base", Hue.OtherTeam),
        new("Game/Neutral/Checkpoint/base", Hue.Neutral),
    ]);
}
