using Common.Core.Features.Stats;

namespace Gameplay.Abilities;

/// <summary>One active ability of one vehicle in the match.</summary>
/// <param name="VehicleId">The compact id of the vehicle that carries it.</param>
/// <param name="AbilityTypeId">The item id, such as "ability_shield".</param>
/// <param name="AbilityId">Unique in the match.</param>
public sealed record AbilityDescriptor(
    string OwnerId, int VehicleId, string AbilityTypeId, int Tier, int UpgradeLevel, string AbilityId, StatsController Stats);
