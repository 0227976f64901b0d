namespace MorvelLib.SharedLogic.Modules;

/// <summary>An account level. The first level without a row is the highest.</summary>
public sealed record PlayerLevelDef
{
    /// <summary>The number of the level.</summary>
    public string Id { get; init; } = "";

    /// <summary>The experience needed to complete the level.</summary>
    public int RequiredXP { get; init; }
}

/// <summary>One item given for completing an account level.</summary>
public sealed record LevelRewardDef
{
    public string LevelId { get; init; } = "";
    public string ItemId { get; init; } = "";
    public int Count { get; init; }
}

/// <summary>Words that the names of new players are made of. Either may be empty.</summary>
public sealed record NicknamesGenerationDef
{
    public string Adjective { get; init; } = "";
    public string Noun { get; init; } = "";
}

/// <summary>A name for a bot.</summary>
public record BotNicknamesDef
{
    public string Nickname { get; init; } = "";
}

/// <summary>A name for a bot in the tutorials.</summary>
public sealed record TutorialBotNames : BotNicknamesDef;

/// <summary>The release notes of a version.</summary>
public sealed record UpdateInfoDef
{
    public string Version { get; init; } = "";
    public string LocalizationKey { get; init; } = "";
}
