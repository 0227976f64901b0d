using System.Globalization;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Provides tuning values by name. Each is chosen once, by the time at which the engine is built, and never changes.</summary>
public sealed class RemoteConfigModule : SharedLogicModule<PurchaseModuleState>, IDependent
{
    private const string NoBreakSpace = "\u00A0";
    private const DateTimeStyles AsUtc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

    private static readonly NumberFormatInfo DecimalFormat = new() { NumberGroupSeparator = NoBreakSpace };

    [Dependency] private readonly List<RemoteConfigDef> _RemoteConfigDefs = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    private readonly Dictionary<string, object?> _CurrentValues = [];

    public override int MakeDefaultStatePriority => 59;

    public void OnInjected()
    {
        var now = _TimeProvider.GetUtcNow().UtcDateTime;
        foreach (var def in _RemoteConfigDefs)
        {
            if ((ReadBound(def.UTCTimeStart) ?? now) <= now && now <= (ReadBound(def.UTCTimeStop) ?? now))
                _CurrentValues.TryAdd(def.Key, Decode(def));
        }
    }

    /// <summary>Returns the value converted to the requested type, or its default when no active row names the key.</summary>
    public T? GetValue<T>(string key) =>
        _CurrentValues.TryGetValue(key, out object? value)
            ? (T?)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture)
            : default;

    private static DateTime? ReadBound(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, AsUtc, out var time) ? time : null;

    private static object? Decode(RemoteConfigDef def) => def.ValueType switch
    {
        ConfigValueType.Bool => LenientText.ToBool(def.Value),
        ConfigValueType.Int => LenientText.ToInt(def.Value),
        ConfigValueType.String => def.Value,
        ConfigValueType.Float => ReadDecimal(def.Value),
        _ => null,
    };

    private static decimal ReadDecimal(string text)
    {
        // The parser would accept a plain space as the group separator.
        if (text.Contains(' '))
            return 0;

        const NumberStyles unsignedWithoutExponent = NumberStyles.AllowDecimalPoint | NumberStyles.AllowThousands;
        return decimal.TryParse(text.Replace(',', '.'), unsignedWithoutExponent, DecimalFormat, out decimal number) ? number : 0;
    }
}
