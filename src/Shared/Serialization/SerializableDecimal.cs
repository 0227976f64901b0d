namespace Brakmoor.Shared.Serialization;

/// <summary>Keeps a decimal as its four words, for stores that know only integers.</summary>
public sealed class SerializableDecimal : IRecordCallbacks
{
    public decimal value;
    public int[]? data;

    public void OnBeforeSerialize() => data = decimal.GetBits(value);

    public void OnAfterDeserialize()
    {
        if (data is { Length: 4 })
            value = new decimal(data);
    }
}
