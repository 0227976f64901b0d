namespace MorvelLib.SharedLogic.Modules;

/// <summary>A task for the player: which events advance it and its target amount.</summary>
public record ChallengeDef
{
    /// <summary>Unique over all pages of challenges.</summary>
    public string Id { get; init; } = "";

    public ChallengeType ChallengeType { get; init; }
    public int CollectAmount { get; init; }
    public CollectType CollectType { get; init; }

    /// <summary>With <see cref="ParameterValue"/>, narrows down the events that count.</summary>
    public ChallengeParameterType ParameterType { get; init; }

    public string ParameterValue { get; init; } = "";
    public string DescriptionLocalizationId { get; init; } = "";
}
