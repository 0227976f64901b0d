/*
 * Describes one passive ability as a value: two are equal only when all five fields match.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>A passive ability as an item carries it.</summary>
public readonly record struct PassiveAbilityInfo(
    string PassiveAbilityId,
    int PassiveAbilityTier,
    int PassiveAbilityLevel,
    string SourceType,
    bool IsUnlocked)
{
    public const string CarSourceType = "CarPassiveAbility";

    public static IReadOnlyList<PassiveAbilityInfo> EmptyList => [];

    /// <summary>
    /// Leaves out SourceType and IsUnlocked, so unequal values can print alike.
    /// </summary>
    public override string ToString() =>
        $"PassiveAbilityId {PassiveAbilityId} PassiveAbilityTier {PassiveAbilityTier} PassiveAbilityLevel {PassiveAbilityLevel}";
}
