namespace MorvelLib.SharedLogic.Modules;

/// <summary>Membership is worked out when asked for, never saved.</summary>
[Record]
public sealed class UserGroupModuleState;
