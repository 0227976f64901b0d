namespace MorvelLib.SharedLogic.Modules;

/// <summary>Disassembling saves nothing.</summary>
[Record]
public sealed class DisassembleModuleState;
