namespace Brakmoor.Shared.Core;

/// <summary>A decimal number that is stored as its four words: three of the magnitude, then scale and sign.</summary>
[Record]
public sealed class SerializableDecimal : IRecordCallbacks
{
    private const int WordCount = 4;

    public decimal Value { get; set; }

    [Key(0)] public int[]? Data { get; set; }

    public void OnBeforeSerialize() => Data = decimal.GetBits(Value);

    public void OnAfterDeserialize()
    {
        if (Data is { Length: WordCount })
            Value = new decimal(Data);
    }
}
