/*
 * Fills a full sheet for one item: plate, level, stats and passive abilities. Setup works out the
 * stats once and uses them for both the rating on the plate and the stat cards. GetStats takes one
 * path for a chassis with a vehicle behind it and another for everything else, and both add the
 * class bonuses of the vehicle concerned. The services are injected by the first base Setup, so
 * GetStats can't be called before it.
 */
using Assets.Scripts.UI.Menu;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Stats;
using Gameplay.PassiveAbilities;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;
using UI.Menu.Stats.Widgets;

namespace QV.UI.ItemWidget;

/// <summary>A vehicle or part in full: name plate, level, stats and passive abilities. The stats include its vehicle's bonuses.</summary>
public sealed class InventoryItemDetailsWidget : InventoryItemWidgetBase
{
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly PassiveAbilityManagementService _PassiveAbilityManagementService = null!;

    private readonly NamePlateWidget _NamePlate;
    private readonly ItemUpgradeLevelWidget _UpgradeLevelWidget;
    private readonly PassiveAbilitySection _PassivesSection;

    /// <summary>
    /// The caller supplies the stat cards and so decides how they look; this widget places and
    /// fills them.
    /// </summary>
    public InventoryItemDetailsWidget(StatCardGroupWidget statCards)
    {
        Flow = Flow.Column;
        Children =
        [
            _NamePlate = new NamePlateWidget(),
            new Column
            {
                Padding = new Edges(Space.Panel, 24, Space.Panel, 0), Gap = Space.Part,
                Children =
                [
                    _UpgradeLevelWidget = new ItemUpgradeLevelWidget(),
                    StatCards = statCards,
                    _PassivesSection = new PassiveAbilitySection(),
                ],
            },
        ];
    }

    public StatCardGroupWidget StatCards { get; }

    public override void Setup(InventoryItemWidgetData data)
    {
        var item = data.Descriptor;
        // Must be read before base.Setup replaces Data. An empty id never counts as the same item,
        // since two different items without an id would otherwise match.
        bool isSameItem = item.Id != "" && item.Id == Data?.Descriptor.Id;
        base.Setup(data);
        var stats = GetStats(item);
        // A chassis alone gets a rating; null hides it for other types.
        _NamePlate.Setup(item.ItemDef, item.ItemDef.ItemType == ItemType.Chassis ? (int)stats.GetBattleForce() : null);
        _UpgradeLevelWidget.Refresh(item);
        // Set before the new stats are shown, so that figures run on from the old values for the
        // same item but not from those of a different one.
        StatCards.RunsToNewValues = isSameItem;
        StatCards.DisplayStats(item.ItemDef.ItemType, stats);
        _PassivesSection.Setup(GetPassives(item));
    }

    public StatsController GetStats(InventoryItemDescriptor item)
    {
        var passives = _PassiveAbilityManagementService;
        // A chassis for which no vehicle is found falls through to the general path below and
        // shows its plain stats.
        if (item.ItemDef.ItemType == ItemType.Chassis && _VehicleManagementService.GetVehicleDescriptor(item.Id) is { } vehicle)
        {
            var vehicleStats = _VehicleManagementService.GetOwnedVehicleStats(item.Id);
            vehicleStats.ApplyBuffs(GetClassBonuses(item.Id));
            // A vehicle gets its enabled passive abilities on top of the class bonuses; a part,
            // below, gets the class bonuses alone.
            vehicleStats.ApplyBuffs(passives.GetBuffDescription(passives.AllEnabledPassiveAbilities(vehicle)));
            return vehicleStats;
        }

        var stats = _StatsService.CreateStatsController(item.GetStats());
        // An item without state, or whose owner id is null or empty, is on no vehicle and keeps
        // its own stats.
        if (item.ItemState != null && _VehicleManagementService.GetItemOwnerVehicleId(item) is { Length: > 0 } ownerId)
            stats.ApplyBuffs(GetClassBonuses(ownerId));

        return stats;
    }

    private IEnumerable<BuffDescription> GetClassBonuses(string vehicleId) =>
        _PassiveAbilityManagementService.GetBuffsDescriptions(_VehicleManagementService.GetVehiclePassiveAbilityHolders(vehicleId));

    /// <summary>
    /// Lists the abilities of the definition first, then those attached to the item, then those
    /// attached to its suspension. A definition that holds no abilities adds nothing. The
    /// suspension is looked up for a vehicle state and is null for other items.
    /// </summary>
    private List<PassiveAbilityInfo> GetPassives(InventoryItemDescriptor item)
    {
        var suspension = item.ItemState is VehicleState vehicle ? _VehicleManagementService.GetVehicleSuspension(vehicle.Id) : null;
        return
        [
            .. (item.GetUpgradeableDef as IPassiveAbilityHolder)?.AbilityInfos ?? [],
            .. _PassiveAbilityManagementService.GetItemAttachedAbilities(item.ItemState),
            .. _PassiveAbilityManagementService.GetItemAttachedAbilities(suspension),
        ];
    }
}
