using Common.Core.Features.Stats;
using Gameplay.Abilities;
using MorvelLib.SharedLogic.Modules;

namespace MorvelLib.SharedLogicClient.Gameplay.Abilities;

/// <summary>An object with health that an ability creates. Its id is unique in the match.</summary>
public sealed record AbilityDamageableDescriptor(string Id, int MaxHealth);

/// <summary>Lists the objects with health that one type of ability creates.</summary>
public abstract class DamageableDescriptorsProvider
{
    /// <param name="abilityService">Supplies the buffed stats during a battle; null while a match is put together.</param>
    public abstract IReadOnlyList<AbilityDamageableDescriptor> GetDescriptors(
        string ownerId, string abilityId, string abilityTypeId, int tier, int upgradeLevel, AbilitiesService? abilityService);
}

/// <summary>For abilities that create nothing.</summary>
public sealed class NoDamageablesDescriptorsProvider : DamageableDescriptorsProvider
{
    public override IReadOnlyList<AbilityDamageableDescriptor> GetDescriptors(
        string ownerId, string abilityId, string abilityTypeId, int tier, int upgradeLevel, AbilitiesService? abilityService) => [];
}

/// <summary>One shield with the ability's durability.</summary>
public sealed class ShieldAbilityDamageablesDescriptorsProvider : DamageableDescriptorsProvider
{
    [Dependency] private readonly IStatsService _StatsService = null!;

    public override IReadOnlyList<AbilityDamageableDescriptor> GetDescriptors(
        string ownerId, string abilityId, string abilityTypeId, int tier, int upgradeLevel, AbilitiesService? abilityService)
    {
        var stats = abilityService?.GetAbilityStats(abilityId)
            ?? _StatsService.CreateStatsController(new StatsDescriptor(abilityTypeId, ItemType.Ability, tier, upgradeLevel));
        return [new($"{ownerId}_{abilityId}_1", (int)MathF.Round(stats.GetStatValue<float>(StatId.ShieldDurability)))];
    }
}
