namespace MorvelLib.SharedLogic.Modules;

/// <summary>Reserved: remote values are not saved.</summary>
[Record]
public sealed class RemoteConfigState;
