/*
 * Lets the player fill a belt of slots with owned items and recycle them in one batch. A sliding
 * panel offers the items and works on the belt through IInteractions; this class changes the
 * slots, recomputes the returns and tells the panel through OnRefreshRequired what to redraw.
 * _TargetSlot decides where the next item goes. Recycling may first ask for confirmation, then
 * runs as a routine that blocks clicks, moves the belt in, hands the items to the service and
 * brings the belt back.
 */
using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu.Disassembling;

/// <summary>The recycler: a belt of items to give up, what they return, and the button that recycles them all.</summary>
public sealed class DisassemblingPanel : MenuRegisteredPanel, DisassemblingPanel.IInteractions
{
    private const int SlotCount = 5;
    private const float FootTop = 888, FootHeight = 144;

    /// <summary>These are shown even while the belt is empty.</summary>
    private static readonly InventoryItemData[] UsualReturns = [new(ItemsConstants.CurrencySoft, 0), new(ItemsConstants.CurrencyGears, 0)];

    [Dependency] private readonly DisassemblingService _DisassemblingService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly AudioService _AudioService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly RarityColorConfig _RarityColorConfig = null!;

    private readonly ClearableSlotWidget[] _ItemSlots = [.. Enumerable.Range(0, SlotCount).Select(_ => new ClearableSlotWidget())];
    private readonly RecyclerBelt _belt;
    private readonly YieldDisplayWidget _Rewards;
    private readonly Button _OpenPanelButton, _RecycleButton;
    private readonly GenericSlidingPanel _SlidingPanel;
    private readonly ClickBlocker _whileRecycling;
    /// <summary>
    /// The slot for the next chosen item. It is null if none is chosen, as after the sliding panel
    /// begins to close or the last free slot is filled. Only SetTarget writes it, which keeps the
    /// highlight in step.
    /// </summary>
    private ClearableSlotWidget? _TargetSlot;

    public DisassemblingPanel()
    {
        var buttons = new CanvasGroup();
        var stage = new PosterStage(RecyclerPictures.Yard)
        {
            Content =
            [
                _belt = new RecyclerBelt(_ItemSlots),
                new Panel
                {
                    Left = Space.Edge, Top = FootTop, Width = 1064, Height = FootHeight,
                    Flow = Flow.Row, Gap = Space.Part, Padding = (40, 0),
                    Children = [new Heading("Recycler/Returns") { Grow = 1, Lines = 2 }, _Rewards = new YieldDisplayWidget()],
                },
                new Row
                {
                    Right = Space.Edge, Top = FootTop, Gap = Space.Part, Components = [buttons],
                    Children =
                    [
                        _OpenPanelButton = new Button("Menu/UI/Disassembling/Choose", "plus")
                        {
                            Width = 248, Height = FootHeight, Clicked = OnOpenPanelClicked,
                        },
                        _RecycleButton = new Button("Menu/UI/Disassembling/Recycle", "recycler")
                        {
                            Width = 432, Height = FootHeight, Role = Role.Risk, Style = TextStyles.Title, Clicked = OnDisassembleInserted,
                        },
                    ],
                },
            ],
        };

        Name = MenuPanelNames.Recycler;
        Children =
        [
            new MenuPage("Recycler/Title") { Backdrop = [stage] },
            _SlidingPanel = new GenericSlidingPanel
            {
                HasLid = false, Covered = buttons, Contents = [new DisassemblingSlidingPanelContent()],
            },
            _whileRecycling = new ClickBlocker { IsActive = false },
        ];
        // With the list closing there is nothing left to choose from, so the highlight is taken
        // off the belt.
        _SlidingPanel.OnPanelClosing += () => SetTarget(null);
        foreach (var slot in _ItemSlots)
        {
            slot.OnHostClicked += () => OnSlotClicked(slot);
            // The id is read at the time of the click, so the handler follows whatever item the
            // slot then holds.
            slot.OnClearButtonClicked += () => RemoveItemFromSlot(slot.InstalledItemId);
        }
    }

    public event Action<UpdateReason>? OnRefreshRequired;

    /// <summary>What has changed: everything, the target slot, or the set of items on the belt.</summary>
    public enum UpdateReason { Full = 0, SelectedItem = 1, InstalledItems = 2 }

    /// <summary>What the item lists may ask of the belt. Items are named by their owned ids.</summary>
    public interface IInteractions
    {
        event Action<UpdateReason> OnRefreshRequired;

        /// <summary>Whether there is a slot for the next chosen item.</summary>
        bool SlotSelected { get; }

        bool CheckItemInSlot(string itemOwnedId);

        /// <summary>
        /// Does nothing if the item is already on the belt, or if there is neither a target nor a
        /// free slot.
        /// </summary>
        void AddItemToSlot(InventoryItemDescriptor item);

        void RemoveItemFromSlot(string? itemOwnedId);

        List<string> GetSelectedItems();

        /// <summary>The item in the target slot, or null.</summary>
        string? GetActiveSlotItem();
    }

    public override List<TopBarVisibleElementKey> VisibleCurrencies { get; } =
        [TopBarVisibleElementKey.Hard, TopBarVisibleElementKey.Soft, TopBarVisibleElementKey.Gears];

    /// <summary>
    /// The page offers no close button while a batch is being recycled.
    /// </summary>
    public override bool SupportsCloseButton => !_whileRecycling.IsActive;

    public bool SlotSelected => _TargetSlot != null;

    public override void Setup(SetupDataContainer container)
    {
        // Released here as well as at the end of the routine, so the panel opens ready for clicks.
        _whileRecycling.IsActive = false;
        _SlidingPanel.ClosePanel(immediate: true);
        ClearSlots();
    }

    public bool CheckItemInSlot(string itemOwnedId) => _ItemSlots.Any(slot => slot.InstalledItemId == itemOwnedId);

    public List<string> GetSelectedItems() => _ItemSlots.GetFilledDescriptors().ConvertAll(item => item.Id);

    public string? GetActiveSlotItem() => _TargetSlot?.InstalledItemId;

    public void AddItemToSlot(InventoryItemDescriptor item)
    {
        // A chosen slot comes before the first free one, even if it is full: with A in the target
        // slot, adding B replaces A. The second check keeps an item from being on the belt twice.
        if ((_TargetSlot ?? _ItemSlots.GetFirstUnoccupied()) is not { } slot || CheckItemInSlot(item.Id))
            return;

        slot.SetData(item);
        // Moves on to the next free slot, so that several items can be picked in a row. After the
        // fifth there is none, and SlotSelected becomes false.
        SetTarget(_ItemSlots.GetFirstUnoccupied());
        RefreshRewards();
        // Both the set of items and the target have changed, so two reasons are raised. The slots,
        // the target and the returns are up to date by then, since listeners may read them back.
        OnRefreshRequired?.Invoke(UpdateReason.InstalledItems);
        OnRefreshRequired?.Invoke(UpdateReason.SelectedItem);
    }

    public void RemoveItemFromSlot(string? itemOwnedId)
    {
        // An id is on the belt at most once, so one slot is emptied at most. A null id matches
        // only slots that are empty already.
        foreach (var slot in _ItemSlots.Where(slot => slot.InstalledItemId == itemOwnedId))
            slot.SetData(null);
        // An existing target is kept; only without one does the first free slot become the target.
        SetTarget(_TargetSlot ?? _ItemSlots.GetFirstUnoccupied());
        RefreshRewards();
        OnRefreshRequired?.Invoke(UpdateReason.InstalledItems);
    }

    private void SetTarget(ClearableSlotWidget? target)
    {
        _TargetSlot = target;
        foreach (var slot in _ItemSlots)
            slot.IsSelected = slot == target;
    }

    private void ClearSlots()
    {
        // Leaves the target alone and raises no event. DisassembleInserted raises Full itself
        // afterwards.
        foreach (var slot in _ItemSlots)
            slot.SetData(null);
        RefreshRewards();
    }

    private void RefreshRewards()
    {
        var ownedIds = GetSelectedItems();
        // The usual returns have a count of 0 and are added to the real ones by currency. If the
        // items return only 30 gears, the display shows soft currency as 0 and gears as 30.
        _Rewards.Setup(UsualReturns.Concat(ownedIds.SelectMany(_DisassemblingService.GetDisassemblePrice)));
        _RecycleButton.IsDisabled = ownedIds.Count == 0;
        // The emphasis follows the next sensible step: choosing items while the belt is empty, and
        // no longer once something is on it.
        _OpenPanelButton.Role = ownedIds.Count == 0 ? Role.Main : Role.Plain;
    }

    private void OnSlotClicked(ClearableSlotWidget slot)
    {
        EngineLog.Info("Slot Clicked!");
        // The target is set before the panel opens or refreshes, because the lists ask for it
        // through IInteractions.
        SetTarget(slot);
        OpenOrRefreshPanel();
    }

    private void OnOpenPanelClicked()
    {
        SetTarget(_TargetSlot ?? _ItemSlots.GetFirstUnoccupied());
        OpenOrRefreshPanel();
    }

    private void OpenOrRefreshPanel()
    {
        EngineLog.Info($"Need to Open or refresh: {_SlidingPanel.IsOpen} {_SlidingPanel.ContentActive}");
        // An open list only needs to hear that the target changed. Otherwise the content is set
        // anew and receives this panel as its IInteractions.
        if (_SlidingPanel is { IsOpen: true, ContentActive: true })
            OnRefreshRequired?.Invoke(UpdateReason.SelectedItem);
        else
            _SlidingPanel.SetContent(DisassemblingSlidingPanelContent.ContentName, new SetupDataContainer().Set<IInteractions>(this));
    }

    private void OnDisassembleInserted()
    {
        var items = _ItemSlots.GetFilledDescriptors();
        var warning = _DisassemblingService.CheckDisassembleWarnings(items);
        if (warning == DisassemblingWarning.NoWarning)
        {
            StartRecycling();
            return;
        }

        // The warning's enum name is the last part of the text key, as in
        // "Menu/UI/Disassembling/Warning/LastVehicle", so renaming a member changes which text is
        // looked up.
        string key = $"Menu/UI/Disassembling/Warning/{warning}";
        // The highest rarity on the belt is passed to the text. Max needs at least one item, which
        // holds here because the button is disabled while the belt is empty.
        string message = _Localization.Format(key, DescribeRarity(items.Max(item => item.ItemDef.Rarity)));
        Colour? header = warning == DisassemblingWarning.LastVehicle ? Hue.Error : null;
        _UIWindowsService.OpenConfirmWindow(StartRecycling, message, hintKey: "", LocalizationKeys.Confirm, header, isRisky: true);
    }

    private string DescribeRarity(int rarity)
    {
        var colour = _RarityColorConfig.GetRarityColors(rarity).Color1;
        string name = _Localization.Get(LocalizationKeys.GetItemRarity(rarity));
        // Two hex digits for each channel: red 255, green 128 and blue 0 give "#FF8000".
        return InventoryItemDescriptorExtensions.WrapColor(name, $"#{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}");
    }

    private void StartRecycling()
    {
        // The active blocker marks a run in progress, so a second start is ignored. The check is
        // here because both the button and the confirm window lead to this method.
        if (!_whileRecycling.IsActive)
            StartRoutine(DisassembleInserted());
    }

    private IEnumerator DisassembleInserted()
    {
        // Switched on before the first wait, so the belt cannot be changed by clicks while it
        // moves.
        _whileRecycling.IsActive = true;
        _SlidingPanel.ClosePanel();
        _AudioService.PlaySound2D("MetalBreak");
        // The slots are emptied between the two rides, so an accepted batch rides in full and the
        // belt returns empty.
        yield return _belt.RideIn();

        // A refused batch comes back as it was.
        if (_DisassemblingService.Disassemble(_ItemSlots.GetFilledDescriptors()))
            ClearSlots();
        // Raised whether or not the batch was accepted, once the slots are in their final state.
        OnRefreshRequired?.Invoke(UpdateReason.Full);
        yield return _belt.RideBack();
        _whileRecycling.IsActive = false;
    }
}
