using System.Globalization;

namespace Brakmoor.Client.Analytics;

/// <summary>A parameter of an event: a text, a 64-bit integer or a double.</summary>
public readonly struct Param
{
    private readonly string _Name;
    private readonly object _Value;

    public Param(string name, string? value) => (_Name, _Value) = (name, value ?? "");

    public Param(string name, long value) => (_Name, _Value) = (name, value);

    public Param(string name, double value) => (_Name, _Value) = (name, value);

    /// <summary>A flag is sent as 1 or 0.</summary>
    public Param(string name, bool value) : this(name, value ? 1 : 0) { }

    public (string Name, object? Value) ToFirebase() => (_Name, _Value);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{_Name}={_Value}");
}
