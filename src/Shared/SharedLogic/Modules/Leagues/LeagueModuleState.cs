namespace MorvelLib.SharedLogic.Modules;

/// <summary>The rating and the best division so far. The current division always follows from the rating.</summary>
[Record]
public sealed class LeagueModuleState
{
    [Key(0)] public int Rating { get; set; }
    [Key(1)] public int MaxReachedLeague { get; set; } = 1;
}
