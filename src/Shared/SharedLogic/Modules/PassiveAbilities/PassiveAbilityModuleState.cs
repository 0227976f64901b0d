namespace MorvelLib.SharedLogic.Modules;

/// <summary>Passive abilities follow from the owned items; nothing is saved.</summary>
[Record]
public sealed class PassiveAbilityModuleState;
