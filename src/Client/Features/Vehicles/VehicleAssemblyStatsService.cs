using Common.Core.Features.Stats;
using Gameplay.PassiveAbilities;
using MorvelLib.SharedLogic.Modules;
using QV.UI;

namespace Brakmoor.Client.Features;

/// <summary>Builds the stats that the menus show for an item; for an owned chassis, those of the whole vehicle.</summary>
public sealed class VehicleAssemblyStatsService
{
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly PassiveAbilityManagementService _PassiveAbilityManagementService = null!;

    public StatsController AssembleFullStatsController(InventoryItemDescriptor descriptor)
    {
        var current = new StatsDescriptor(descriptor.ItemDef.Id, descriptor.ItemDef.ItemType, descriptor.CurrentTier, descriptor.Level);
        return AssembleFullStatsController(current, descriptor);
    }

    /// <summary>An owned chassis includes its suspension, its weapons and its class bonus; one that is not owned only the bonus.</summary>
    /// <param name="baseDescriptor">The item at the tier and level to show, which may be those of its next upgrade.</param>
    public StatsController AssembleFullStatsController(StatsDescriptor baseDescriptor, InventoryItemDescriptor itemDescriptor)
    {
        if (itemDescriptor.ItemDef.ItemType != ItemType.Chassis)
            return _StatsService.CreateStatsController(baseDescriptor);

        var vehicle = _VehicleManagementService.GetVehicleDescriptor(itemDescriptor.Id);
        var stats = vehicle?.SuspensionState is { } suspension
            ? _StatsService.CreateStatsControllerWithHealthBonus(baseDescriptor, suspension.ToStatsDescriptor())
            : _StatsService.CreateStatsController(baseDescriptor);

        var weapons = vehicle?.WeaponStates.OfType<WeaponState>() ?? [];
        stats.AddChildren(weapons.Select(weapon => _StatsService.CreateStatsController(weapon.ToStatsDescriptor())));
        stats.ApplyBuffs(_PassiveAbilityManagementService.GetChassisPassiveAbilityBuffs(itemDescriptor.ItemDef.Id));
        return stats;
    }
}
