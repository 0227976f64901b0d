namespace S;

[Record]
public sealed class UpgradeModule_UpgradeItem
{
    [Key(1)] public string? ownedId { get; set; }
}
