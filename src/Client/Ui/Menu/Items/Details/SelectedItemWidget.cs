/*
 * Presents one item in a panel with its slot, stats, state of use and up to three buttons, or a
 * hint if there is none. The public update methods all end in the longest UpdateContent, which
 * injects the services on first use, stores the item and fills the parts. UpdateStats is shared
 * with the upgrade signal, so an upgrade of the shown item refreshes its figures without a new
 * call from outside. The stored descriptor and the gains flag carry what that refresh needs.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;
using QV.UI.Menu.Widgets;
using UI.Menu.Stats.Widgets;

namespace Assets.Scripts.UI.Menu.Inventory;

/// <summary>The item that a sliding panel is about, with its stats and buttons.</summary>
public sealed class SelectedItemWidget : Plate
{
    /// <summary>
    /// Usual texts, used when a ButtonSetup brings no label of its own.
    /// </summary>
    private const string FirstButtonKey = "Menu/UI/Interaction/Unequip", SecondButtonKey = "Menu/UI/Interaction/SeeDetail";

    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly VehicleAssemblyStatsService _VehicleAssemblyStatsService = null!;

    private readonly ItemSlotWidget _ItemSlotWidget;
    private readonly Element _ItemSelectedState;
    private readonly Note _status;
    private readonly EquippedStateContainer _EquippedStateContainer;
    private readonly StatCardGroupWidget _Stats;
    private readonly Button _Button1, _Button2;
    private readonly UpgradeButtonContainerWidget _UpgradeButtonContainerWidget;
    private InventoryItemDescriptor? _CurrentDescriptor;
    /// <summary>
    /// Remembers whether the last content was shown in upgrade mode, so that a refresh after an
    /// upgrade compares with the next level in the same cases.
    /// </summary>
    private bool _showsGains;

    public SelectedItemWidget() : base(Hue.Peat)
    {
        Height = 296;
        Children =
        [
            _ItemSlotWidget = new ItemSlotWidget(emptyIcon: "search") { Left = Space.Part, Top = Space.Part },
            NoItemText = new Body { Left = 208, Right = 24, Top = Space.Part, Height = InventoryItemHost.SmallSize.Y, Colour = Hue.Fog },
            _ItemSelectedState = new Element
            {
                IsActive = false,
                Children =
                [
                    new Column
                    {
                        Left = 208, Right = 24, Top = 12,
                        Children =
                        [
                            _status = new Note("Menu/UI/EquippedStatus/ThisSlot") { Height = 36, Colour = Hue.Fog },
                            _EquippedStateContainer = new EquippedStateContainer { Height = 36 },
                            _Stats = new StatCardGroupWidget(FactTileStyle.Line),
                        ],
                    },
                    new Row
                    {
                        Left = Space.Part, Right = Space.Part, Bottom = Space.Part, Height = 64, Gap = 12,
                        Children =
                        [
                            _Button2 = new Button(),
                            _Button1 = new Button(),
                            _UpgradeButtonContainerWidget = new UpgradeButtonContainerWidget { Height = 64, Grow = 1, HasIcon = false },
                        ],
                    },
                ],
            },
        ];
    }

    /// <summary>Shown beside the empty slot while no item is selected.</summary>
    public Text NoItemText { get; }

    public Vector3 ItemSlotPosition => _ItemSlotWidget.Box.Position;

    /// <summary>Shows the part in a vehicle's slot, with its upgrade button.</summary>
    public void UpdateContent(InventoryItemWidgetData? item, WeaponSlotType weaponType, Action? onFirstButton, Action? onSecondButton) =>
        UpdateContent(item, onFirstButton, onSecondButton, weaponType, upgradeMode: true, equipStateMode: false, ownerName: null);

    /// <summary>Shows an item that is not in use.</summary>
    public void UpdateContentAvailableComponent(InventoryItemWidgetData? item, ButtonSetup? useButton, ButtonSetup? detailsButton) =>
        UpdateContent(item, useButton, detailsButton, weaponType: null, upgradeMode: false, equipStateMode: true, ownerName: "");

    /// <param name="ownerId">The text that names the owner; empty for a vehicle in the hangar.</param>
    public void UpdateContentUsedComponent(
        InventoryItemWidgetData? item, string? ownerId, ButtonSetup? unequipButton, ButtonSetup? detailsButton)
    {
        // An empty owner means the hangar here, but to SetOwnershipMode it means not in use. The
        // key has to replace it, or a vehicle in the hangar would read as unused.
        string owner = string.IsNullOrEmpty(ownerId) ? EquippedStateContainer.HangarEquippedKey : ownerId;
        UpdateContent(item, unequipButton, detailsButton, weaponType: null, upgradeMode: false, equipStateMode: true, owner);
    }

    /// <summary>A null button setup hides that button.</summary>
    public void UpdateContent(
        InventoryItemWidgetData? item, ButtonSetup? firstButtonSetup, ButtonSetup? secondButtonSetup, WeaponSlotType? weaponType,
        bool upgradeMode, bool equipStateMode, string? ownerName)
    {
        // Has to precede the rest, as UpdateStats needs the injected services.
        Initialize();
        // Stored before the early return below, so a null item also clears the old one and later
        // upgrade signals are ignored.
        _CurrentDescriptor = item?.Descriptor;
        _showsGains = upgradeMode;
        _ItemSlotWidget.SetWeaponRestriction(weaponType ?? WeaponSlotType.None);
        _ItemSlotWidget.SetItem(item);
        _ItemSelectedState.IsActive = item != null;
        NoItemText.IsActive = item == null;
        if (item == null)
            return;

        UpdateStats(item.Descriptor);
        // Outside upgrade mode the state is passed as null, even for an owned item.
        _UpgradeButtonContainerWidget.Refresh(upgradeMode ? item.Descriptor.ItemState : null, item.Descriptor.GetUpgradeableDef);
        SetButtonCallback(_Button1, FirstButtonKey, firstButtonSetup);
        SetButtonCallback(_Button2, SecondButtonKey, secondButtonSetup);
        // Read after the upgrade button's Refresh. Beside that button the first button does not
        // grow; without it, the first button takes the free width.
        _Button1.Grow = _UpgradeButtonContainerWidget.IsActive ? 0 : 1;
        // Both lines stand in the same column, and exactly one of them is active: the note about
        // this slot or the owner.
        _status.IsActive = !equipStateMode;
        _EquippedStateContainer.IsActive = equipStateMode;
        _EquippedStateContainer.SetOwnershipMode(ownerName);
    }

    /// <summary>The next level, or the first of the next tier. Null if the item is fully upgraded.</summary>
    private static StatsDescriptor? GetUpgradedStatsDescriptor(InventoryItemDescriptor item)
    {
        // Level 3 of 10 gives level 4 in the same tier. Level 10 of 10 in tier 1 of 3 gives tier 2
        // at level 1. At the top level of the top tier there is nothing to compare with. The
        // record is copied, so the item's own stats stay as they are.
        var current = item.GetStats();
        if (item.Level < item.MaxLevel)
            return current with { UpgradeLevel = item.Level + 1 };

        return item.CurrentTier < item.MaxTier ? current with { Tier = item.CurrentTier + 1, UpgradeLevel = 1 } : null;
    }

    private void Initialize()
    {
        // The injected field serves as the flag for the first call. Without this test each update
        // would add another listener for the signal.
        if (_ItemsService != null)
            return;

        this.Inject();
        this.ListenWhileEnabled<ItemUpgradedSignal>(OnItemUpgradedSignal);
    }

    private static void SetButtonCallback(Button button, string usualKey, ButtonSetup? setup)
    {
        // A null setup hides the button, but a null Action does not: the implicit conversion turns
        // it into a setup without a callback, so the button stays visible and disabled. This
        // happens in the overload for a vehicle's slot, which takes plain actions.
        button.IsActive = setup != null;
        if (setup == null)
            return;

        // Assigned rather than added, so the callback of the item shown before is dropped.
        button.Clicked = setup.Click;
        button.IsDisabled = !setup.IsInteractable;
        button.Role = setup.Role;
        // Text takes a key to be localized, while a given label is already localized and goes
        // straight into the caption.
        if (string.IsNullOrEmpty(setup.Label))
            button.Text = usualKey;
        else
            button.Caption.Value = setup.Label;
    }

    private void UpdateStats(InventoryItemDescriptor descriptor)
    {
        // For a shard, the stats are those of the item it assembles into, and so is the type that
        // selects the cards.
        var item = descriptor is AssemblableInventoryItemDescriptor shard ? shard.AssembledDescriptor : descriptor;
        // Null, and so no gains, outside upgrade mode or when the item is fully upgraded.
        var nextStats = _showsGains && GetUpgradedStatsDescriptor(item) is { } next
            ? _VehicleAssemblyStatsService.AssembleFullStatsController(next, item)
            : null;
        _Stats.DisplayStats(item.ItemDef.ItemType, _VehicleAssemblyStatsService.AssembleFullStatsController(item), nextStats);
    }

    private void OnItemUpgradedSignal(ItemUpgradedSignal signal)
    {
        // The signal is raised for other items too; those, and signals while nothing is selected,
        // are left alone.
        if (_CurrentDescriptor == null || _CurrentDescriptor.Id != signal.Result.OwnedId)
            return;

        // The descriptor must take over the new state first, since both the current and the next
        // stats are worked out from it.
        _ItemsService.UpdateDescriptorState(_CurrentDescriptor);
        UpdateStats(_CurrentDescriptor);
    }
}
