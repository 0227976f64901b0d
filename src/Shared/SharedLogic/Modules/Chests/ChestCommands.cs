namespace S;

[Record]
public sealed class ChestModule_OpenAllChests
{
    [Key(1)] public string? chestId { get; set; }
}
