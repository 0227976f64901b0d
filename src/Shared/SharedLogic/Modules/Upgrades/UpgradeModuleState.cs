namespace MorvelLib.SharedLogic.Modules;

/// <summary>Upgrades are saved with the items they improve.</summary>
[Record]
public sealed class UpgradeModuleState;
