namespace MorvelLib.SharedLogic.Modules;

/// <summary>The state of a module that saves nothing.</summary>
[Record]
public sealed class EmptyState;
