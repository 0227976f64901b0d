/*
 * Assembles the widgets that suit one item type, then feeds them descriptors. The constructor
 * fixes the set of widgets and collects them in a list; Setup injects them on its first call and
 * afterwards only refreshes them. Descriptors passed to Setup should be of the type given to the
 * constructor, since the weapon facts look up their definitions by id.
 */
using Assets.Scripts.UI.Menu;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu.InfoDisplayWidgets;
using UI.Menu.Stats.Widgets;

namespace QV.UI.Menu;

/// <summary>The facts, stats and passive abilities that the information window shows for one type of item.</summary>
public sealed class ItemInfoContainer : Column
{
    [Dependency] private readonly IStatsService _StatsService = null!;

    private readonly StatCardGroupWidget _StatCardGroupWidget = new() { CardHeight = 96 };
    private readonly List<ItemInfoDisplayWidget> _InfoWidgets;
    private bool _Initialized;

    public ItemInfoContainer(ItemType type)
    {
        SceneObject[] typeFacts = type switch
        {
            ItemType.Chassis => [new VehicleTypeDisplayWidget()],
            ItemType.Weapon => [new ItemWeaponSlotTypeDisplayWidget(), new EnergyWeaponDisplayWidget()],
            ItemType.Suspension => [new SuspensionTypeDisplayWidget()],
            _ => [],
        };
        Gap = Space.Inner;
        Children =
        [
            new Row
            {
                // Type facts stand between rarity and level, so a weapon reads rarity, slot,
                // energy, level, tier.
                Height = 80, Gap = 24,
                Children = [new ItemRarityDisplayWidget(), .. typeFacts, new ItemLevelDisplayWidget(), new ItemTierDisplayWidget()],
            },
            _StatCardGroupWidget,
            .. type == ItemType.Chassis ? [new WeaponSlotsDisplayWidget()] : Array.Empty<SceneObject>(),
            new ItemPassiveAbilityListDisplayWidget(),
        ];
        // The energy tile joins the stat cards, and must be added before the search below or it
        // would never be injected or filled.
        if (type == ItemType.Chassis)
            _StatCardGroupWidget.SceneObject.AddChild(new EnergyVehicleDisplayWidget());

        // Searches the whole tree, so nested facts are found as well. Inactive ones are included
        // because a fact may hide itself.
        _InfoWidgets = SceneObject.AllBelow<ItemInfoDisplayWidget>(includeInactive: true);
    }

    public void Setup(InventoryItemDescriptor descriptor)
    {
        // Injection happens once, and before any DisplayInfo, which reads the injected services.
        if (!_Initialized)
        {
            _Initialized = true;
            this.Inject();
            _InfoWidgets.ForEach(widget => widget.Inject());
        }

        _InfoWidgets.ForEach(widget => widget.DisplayInfo(descriptor));
        // The stat cards aren't in the list of facts, so they are filled separately.
        _StatCardGroupWidget.DisplayStats(descriptor.ItemDef.ItemType, _StatsService.CreateStatsController(descriptor.GetStats()));
    }
}
