namespace MorvelLib.SharedLogic.Modules;

/// <summary>How often, how much and when the player has paid.</summary>
[Record]
public sealed class InappsPurchaseModuleState
{
    [Key(0)] public int IAPCount { get; set; }
    [Key(1)] public long LastPurchaseTicks { get; set; }
    [Key(2)] public float RealPointsSpent { get; set; }
}

/// <summary>Advertisement purchases save nothing.</summary>
[Record]
public sealed class AdsPurchaseModuleState;
