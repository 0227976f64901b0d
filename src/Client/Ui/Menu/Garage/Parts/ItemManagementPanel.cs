/*
 * Holds what the item screens share: a preview stage behind, a sheet with details and upgrade
 * button, a row of attributes, and the unequip row. Setup takes the descriptor, checks its type
 * and fills everything, calling AdoptDescriptor and GetAttributes for what a subclass adds.
 * Refresh is the smaller step that runs again after an upgrade or an unequip. All of it works on
 * _descriptor, which stays null until a Setup succeeds.
 */
using Assets.Scripts.UI.Menu.Inventory;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using QV.UI.ItemWidget;
using UI.Menu.Stats.Widgets;
using UI.Menu.VehicleManagement.Widgets;

namespace QV.UI.Menu;

/// <summary>The screen of one weapon, suspension or ability. Its setup data holds the item's descriptor.</summary>
public abstract class ItemManagementPanel : MenuRegisteredPanel
{
    protected const float StatCardHeight = 120;

    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly ILocalization _Localization = null!;
    [Dependency] protected readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] protected readonly ItemsService _ItemsService = null!;
    [Dependency] protected readonly ItemSellService _ItemSellService = null!;
    [Dependency] protected readonly VehicleManagementService _VehicleManagementService = null!;

    private readonly ItemType _type;
    private readonly ItemStage _stage;
    private readonly ItemSheet _sheet;
    private readonly ItemAttributesListWidget _attributes;
    private readonly UnequipSection _unequip;
    private InventoryItemDescriptor? _descriptor;

    protected ItemManagementPanel(ItemType type, ItemStage stage, FactTileStyle statStyle)
    {
        _type = type;
        _stage = stage;
        // The row knows nothing of items; it only calls back, and TriggerUnequip acts on whichever
        // descriptor is current by then.
        _unequip = new UnequipSection { OnUnequipButtonClicked = TriggerUnequip };
        Name = PanelNameOf(type);
        Children =
        [
            new MenuPage(LocalizationKeys.GetItemTypeNameKey(type))
            {
                Backdrop = [stage],
                Content =
                [
                    _attributes = new ItemAttributesListWidget { Left = 0, Right = ItemSheet.Room, Bottom = 0 },
                    _sheet = new ItemSheet(new StatCardGroupWidget(statStyle) { CardHeight = StatCardHeight }, _unequip),
                ],
            },
        ];
    }

    public override List<TopBarVisibleElementKey> VisibleCurrencies { get; } =
        [TopBarVisibleElementKey.Hard, TopBarVisibleElementKey.Soft, TopBarVisibleElementKey.Gears];

    /// <summary>Whether it shows an item that the player owns.</summary>
    public bool IsInstancedItem => _descriptor?.ItemState != null;

    protected InventoryItemDetailsWidget Details => _sheet.Details;

    /// <summary>The notice that refuses the sale of the player's last item of this type; null if it may be sold.</summary>
    protected virtual string? LastItemKey => null;

    /// <summary>
    /// Builds the name under which the constructor registers the screen, so ItemType.Weapon gives
    /// "WeaponPanel". Renaming a member of the enum renames its panel too.
    /// </summary>
    public static string PanelNameOf(ItemType type) => $"{type}Panel";

    /// <summary>
    /// Refresh has to run before the two subclass hooks: it updates the item's state and sets up
    /// Details, which a subclass may ask for stats in GetAttributes.
    /// </summary>
    public override void Setup(SetupDataContainer container)
    {
        _descriptor = container.Get<InventoryItemDescriptor>();
        // A missing descriptor ends up here too, since null differs from every item type. With
        // _descriptor null, selling and unequipping return early.
        if (_descriptor?.ItemDef.ItemType != _type)
        {
            EngineLog.Warning("Item descriptor was not adopted successfully. Expect some shit to happen...");
            _descriptor = null;
            return;
        }

        _stage.Setup(_descriptor);
        Refresh(_descriptor);
        AdoptDescriptor(_descriptor);
        // The hint goes last because the list makes its last plate the widest, and the description
        // is the longest text.
        _attributes.Setup([.. GetAttributes(_descriptor), GetHint(_descriptor)]);
    }

    /// <summary>Asks whether to sell the item. No button calls it while the rules give items no sell price.</summary>
    public void SellButtonPressed()
    {
        // Only an owned item has a state. The local copy also fixes which item is sold, whatever
        // _descriptor holds when the window is answered.
        if (_descriptor is not { ItemState: not null } item)
            return;

        // Counts the owned items of this type: with one left the sale is refused, with two it goes
        // on. A screen whose LastItemKey is null skips the check.
        if (LastItemKey is { } refusal && _ItemsService.GetItemStates(_type).Count() <= 1)
        {
            _SignalBus.NotifyFailure(_Localization.Get(refusal));
            return;
        }

        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Menu/UI/SellItem/Title", MessageLocalizationKey = "Menu/UI/SellItem/Message",
            HintLocalizationKey = "Menu/UI/SellItem/Hint", AcceptLocalizationKey = LocalizationKeys.Ok,
            ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
        };
        var card = new InventoryItemWidgetData(item, showInfo: true, fullRP: false);
        // The price is passed as a function, so it is looked up when the window asks for it and
        // not here.
        var sale = new PurchaseWindowSetupData(card, () => _ItemSellService.GetSellPrice(item.ItemDef.Id));
        _UIWindowsService.ScheduleWindowOpening<PurchaseWindow, DialogWindowResult>(
            WindowParameters.DefaultCachedModal, new SetupDataContainer().Set(dialog).Set(sale), result => Sell(item, result));
    }

    /// <summary>Fills what only this type of part shows.</summary>
    protected virtual void AdoptDescriptor(InventoryItemDescriptor item) { }

    /// <summary>The rows in front of the item's description.</summary>
    protected virtual IEnumerable<ItemAttributeDescriptor> GetAttributes(InventoryItemDescriptor item) => [];

    /// <summary>
    /// Listens only while the screen is enabled, and reacts only to a successful upgrade of the
    /// item on show.
    /// </summary>
    protected override void OnInitializing() => this.ListenWhileEnabled<ItemUpgradedSignal>(signal =>
    {
        if (signal.Result.Success && _descriptor?.Id == signal.Result.OwnedId)
            Refresh(_descriptor);
    });

    private ItemAttributeDescriptor GetHint(InventoryItemDescriptor item) =>
        new("hint", LocalizationKeys.GetAttributeTitle("Hint"), _Localization.Get(LocalizationKeys.GetItemDescription(item.ItemDef)));

    /// <summary>
    /// Callers pass _descriptor itself; IsInstancedItem reads that field and not the parameter, so
    /// another item here would mix the two.
    /// </summary>
    private void Refresh(InventoryItemDescriptor item)
    {
        // Comes first, because the upgrade button and IsInstancedItem below both read the state
        // that it updates.
        _ItemsService.UpdateDescriptorState(item);
        _sheet.Setup(item);
        _unequip.IsActive = IsInstancedItem;
        // A null or empty owner name means that the item is on no vehicle. The row then stays
        // visible but says so, while for an item that isn't owned the whole row is hidden.
        if (IsInstancedItem && EquippedStateContainer.GetOwnerName(item) is { Length: > 0 } owner)
            _unequip.SetupUnequipable(owner);
        else
            _unequip.SetupNonUnequipable();
    }

    private void TriggerUnequip()
    {
        if (_descriptor == null)
            return;

        _descriptor.UnequipItem(_VehicleManagementService);
        // Asks for the owner again, so that the row changes to its unequipped form.
        Refresh(_descriptor);
    }

    private void Sell(InventoryItemDescriptor item, DialogWindowResult answer)
    {
        // Anything but an explicit Accept leaves the item unsold and the screen open.
        if (answer != DialogWindowResult.Accept)
            return;

        _ItemSellService.Sell(item.Id, item.ItemDef.Id);
        // The item on show is gone after the sale, so the screen is left in the same way as with
        // the back button.
        _SignalBus.FireSignal(new BackButtonPressedSignal());
    }
}
