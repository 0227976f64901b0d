namespace MorvelLib.SharedLogic.Modules;

/// <summary>Purchases save nothing.</summary>
[Record]
public sealed class PurchaseModuleState;
