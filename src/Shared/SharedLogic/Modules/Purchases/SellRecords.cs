namespace MorvelLib.SharedLogic.Modules;

/// <summary>Reserved for selling items, which no module does.</summary>
[Record]
public sealed class SellModuleState;
