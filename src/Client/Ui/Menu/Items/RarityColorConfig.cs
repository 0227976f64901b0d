using Brakmoor.Client.Ui.Kit;

namespace QV.UI;

/// <summary>The colour of a rarity's lines and tags, and that of its backgrounds.</summary>
public sealed record RarityColorConfigRecord(int Rarity, Colour Color1, Colour Color2);

/// <summary>The colours of each rarity, taken from the kit.</summary>
public sealed class RarityColorConfig
{
    private const int MaxRarity = 5;

    private readonly RarityColorConfigRecord[] _Colors =
    [
        .. from rarity in Enumerable.Range(1, MaxRarity)
           select new RarityColorConfigRecord(rarity, Hue.Rarity(rarity).Main, Hue.Rarity(rarity).Deep),
    ];

    public RarityColorConfigRecord DefaultRarityColor => GetRarityColors(1);

    /// <summary>A rarity outside the range gets the nearest one's colours.</summary>
    public RarityColorConfigRecord GetRarityColors(int rarity) => _Colors[Math.Clamp(rarity, 1, MaxRarity) - 1];

    [Asset("Config/RarityColorConfig")]
    private static RarityColorConfig Create() => new();
}
