namespace MorvelLib.SharedLogic.Modules;

/// <summary>A tutorial, and when it is due.</summary>
public sealed record TutorialDef
{
    public string Id { get; init; } = "";
    public TutorialType Type { get; init; }

    /// <summary>Lower comes first.</summary>
    public int Priority { get; init; }

    public TutorialConditionType CustomCondition { get; init; }
    public string ConditionParameter { get; init; } = "";
    public int MinLevel { get; init; }
    public int MaxLevel { get; init; }
}

/// <summary>Where a tutorial takes place.</summary>
public enum TutorialType
{
    None = 0,
    Menu = 1,
    Gameplay = 2,
}

/// <summary>What a tutorial needs besides the account level.</summary>
public enum TutorialConditionType
{
    None = 0,
    MenuTutorial1 = 1,
    HardTutorial1 = 2,
    SoftTutorial1 = 3,
    MenuTutorialBattlePass = 4,
}
