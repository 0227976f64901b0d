namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "Perks". The id selects the perk's class, which reads the parameter; the type only selects its texts.</summary>
public sealed record PerkDef
{
    public string Id { get; init; } = "";
    public string Type { get; init; } = "";
    public string Parameter { get; init; } = "";
}
