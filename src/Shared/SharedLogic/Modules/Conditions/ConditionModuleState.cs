namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions save nothing.</summary>
[Record]
public sealed class ConditionModuleState;
