namespace MorvelLib.SharedLogic.Modules;

/// <summary>Loot saves nothing.</summary>
[Record]
public sealed class LootModuleState;
