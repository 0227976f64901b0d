namespace MorvelLib.SharedLogic.Modules;

/// <summary>Membership is evaluated on demand, never saved.</summary>
[Record]
public sealed class UserGroupModuleState;
