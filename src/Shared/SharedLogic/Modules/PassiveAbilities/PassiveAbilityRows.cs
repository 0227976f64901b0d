namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "PassiveAbilities": a trigger and the effect that it sets off in battle.</summary>
public sealed record PassiveAbilityDef
{
    public string Id { get; init; } = "";
    public bool Available { get; init; }
    public string TriggerId { get; init; } = "";
    public string EffectId { get; init; } = "";
    public int EffectType { get; init; }
    public string TriggerParameters { get; init; } = "";
    public string EffectParameters { get; init; } = "";
}

/// <summary>A row of "PassiveAbilityAttachments": the passive ability that an item gains at a tier and level.</summary>
public sealed record PassiveAbilityAttachmentDef
{
    public string ItemId { get; init; } = "";
    public int TierRequired { get; init; }
    public int LevelRequired { get; init; }
    public string AbilityId { get; init; } = "";
}
