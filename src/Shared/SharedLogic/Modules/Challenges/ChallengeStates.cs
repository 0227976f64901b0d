namespace MorvelLib.SharedLogic.Modules;

/// <summary>The challenges that have been started and not yet cancelled.</summary>
[Record]
public sealed class ChallengeModuleState
{
    [Key(0)] public SortedDictionary<string, ChallengeState> ChallengesStates { get; set; } = new(StringComparer.Ordinal);
}

/// <summary>The progress of one challenge.</summary>
[Record]
public sealed class ChallengeState
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public int Progress { get; set; }
    [Key(2)] public bool Completed { get; set; }
}
