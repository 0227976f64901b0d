/*
 * Carries the arguments of the workshop's shared commands in serializable form, one class for each
 * command method and with properties named after that method's parameters; numbering starts at key
 * 1, and a command without parameters has an empty class.
 */
namespace S;

[Record]
public sealed class WorkshopModule_UpdateAutoOpened;

[Record]
public sealed class WorkshopModule_StartProduction
{
    [Key(1)] public string? slotId { get; set; }
    [Key(2)] public string? recipeId { get; set; }
}

[Record]
public sealed class WorkshopModule_RestartProduction
{
    [Key(1)] public string? slotId { get; set; }
}

[Record]
public sealed class WorkshopModule_CollectProduct
{
    [Key(1)] public string? slotId { get; set; }
}

[Record]
public sealed class WorkshopModule_BoostByAd
{
    [Key(1)] public string? slotId { get; set; }
}

[Record]
public sealed class WorkshopModule_BoostByHard
{
    [Key(1)] public string? slotId { get; set; }
}

[Record]
public sealed class WorkshopModule_CancelProduction
{
    [Key(1)] public string? slotId { get; set; }
}
