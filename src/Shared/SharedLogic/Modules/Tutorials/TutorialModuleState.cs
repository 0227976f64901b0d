namespace MorvelLib.SharedLogic.Modules;

/// <summary>The tutorial in progress and those that are done.</summary>
[Record]
public sealed class TutorialModuleState
{
    [Key(0)] public string? CurrentTutorialId { get; set; }
    [Key(1)] public List<string> CompleteTutorials { get; set; } = [];
}
