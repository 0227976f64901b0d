namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "Chests": where a chest draws its item from, and its points towards the mega chest.</summary>
public sealed record ChestDef
{
    public string Id { get; init; } = "";
    public string LootPoolId { get; init; } = "";
    public int MegaChestPoints { get; init; }
}
