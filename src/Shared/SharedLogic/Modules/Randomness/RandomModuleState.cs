namespace MorvelLib.SharedLogic.Modules;

/// <summary>The whole state of the rules' random generator.</summary>
[Record]
public sealed class RandomModuleState
{
    [Key(0)] public int RandomSeed { get; set; }
}
