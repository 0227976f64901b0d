namespace MorvelLib.SharedLogic.Modules;

/// <summary>The result of starting or repeating a run.</summary>
public enum ProductionStartResult
{
    Ok = 0,
    IncorrectSlot = 1,
    IncorrectRecipe = 2,
    SlotLocked = 3,
    NotEnoughCurrency = 4,
    SlotBusy = 5,
}

/// <summary>The result of collecting a run's shards.</summary>
public enum CollectProductResult
{
    Ok = 0,
    IncorrectSlot = 1,
    ProductionIncomplete = 2,
    NoProduction = 3,
}

/// <summary>The result of shortening a run.</summary>
public enum BoostResult
{
    Ok = 0,
    InsufficientCurrency = 1,
    NoProduction = 2,
    IncorrectSlot = 3,
}
