namespace MorvelLib.SharedLogic.Modules;

/// <summary>The saved states of a composite's sub-modules, by their names.</summary>
[Record]
public sealed class CompositeModuleState
{
    [Key(0)] public Dictionary<string, byte[]> ModulesDict { get; init; } = [];
}
