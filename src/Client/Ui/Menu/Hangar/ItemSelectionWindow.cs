/*
 * Lets the player choose one of the offered items, or the empty card, and gives the choice back as
 * the window's result. Setup reads the items and two ids from its container, settles which item is
 * preselected and fills the list. The list reports selections to ShowSelection, which refreshes
 * the details and the main button's text. The equip button leads to Accept, directly or after a
 * question, and Accept reads the selection from the list at that moment. If no items are offered,
 * a hint and a shop button stand in for the list.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu.Widgets;
using UI.Menu.TopBar;

namespace QV.UI.Menu;

/// <summary>The items that the selection window offers. Both ids are owned ids, or null.</summary>
public readonly record struct ItemSelectionDataDescriptor(
    List<InventoryItemWidgetData> ItemsWidgetsData, string? CurrentItemId, string? EquippedItemId);

/// <summary>What the player picked. The item is null if they picked the empty card.</summary>
public sealed record ItemSelectionResult(InventoryItemWidgetData? SelectedItem, bool SelectionCanceled);

/// <summary>Lets the player pick one item, or none. Its setup data holds an item type and the items to offer.</summary>
[Window("ItemSelectionWindow")]
public sealed class ItemSelectionWindow : WindowBase<ItemSelectionResult>
{
    private const int Columns = 5;
    private const float WidthWithoutItems = 808;

    private readonly Text _TitleText, _HintText;
    private readonly Row _choice, _noChoice;
    private readonly SingleSelectInventoryItemScrollView _list;
    private readonly CurrentSelectedItemWidget _CurrentSelectedItemWidget;
    private readonly Button _EquipButton, _shopButton;
    private InventoryItemWidgetData? _preselected;

    [Template("Prefabs/UI/Windows/ItemSelectionWindow")]
    public ItemSelectionWindow()
    {
        // The width holds five cards and the four gaps between them, hence the one gap taken off
        // at the end. CreateHost is passed as a factory for the cards.
        _list = new SingleSelectInventoryItemScrollView(CreateHost)
        {
            Width = Columns * (InventoryItemHost.SmallSize.X + Space.Part) - Space.Part,
            ShowNoneItemWidget = true, FillEffects = [new InventoryItemScrollViewPadding(Columns, ignoredChildren: 1)],
        };
        Content =
        [
            new Panel
            {
                Flow = Flow.Column, Padding = new Edges(Space.Panel, 24, Space.Panel, Space.Panel), Gap = 24,
                Children =
                [
                    new Row { Children = [_TitleText = new Heading { Grow = 1 }, CloseButton = new IconButton("close", 48)] },
                    _noChoice = new Row
                    {
                        Width = WidthWithoutItems, Gap = Space.Panel, Padding = (0, Space.Part),
                        Children = [new Icon("garage", 88) { Colour = Hue.Fog }, _HintText = new Body { Grow = 1 }],
                    },
                    _choice = new Row
                    {
                        Height = 504, Gap = Space.Panel, Padding = new Edges(0, 0, Space.Inner, 0),
                        Children = [_CurrentSelectedItemWidget = new CurrentSelectedItemWidget { Width = 400 }, _list],
                    },
                    new Row
                    {
                        Flow = Flow.RightRow, Gap = Space.Part,
                        Children =
                        [
                            new Button("Menu/Dialog/Cancel") { Width = 280, Height = 80, Clicked = OnCloseButtonPressed },
                            _EquipButton = new Button { Width = 400, Height = 80, Role = Role.Main, Clicked = HandleEquipButtonClick },
                            _shopButton = new Button(LocalizationKeys.ShopLabelNameKey, "shop")
                            {
                                Width = 400, Height = 80, Role = Role.Main, Clicked = OpenShop,
                            },
                        ],
                    },
                ],
            },
        ];
        // The equip button is built without a text; ShowSelection is what gives it one.
        _list.OnSelectedItemUpdated += ShowSelection;
    }

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride => TopBarVisibleElement.ClearTopBar;

    public SceneObject EquipButtonRoot => _EquipButton.SceneObject;

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        var (items, currentId, equippedId) = setupDataContainer.Get<ItemSelectionDataDescriptor>();
        var type = setupDataContainer.Get<ItemType>();
        var equipped = items.Find(item => item.Descriptor.Id == equippedId);
        // If the equipped id matches none of the offered items, the first item is preselected, or
        // null for an empty list. Otherwise the current id decides, and an id that matches nothing
        // gives null, which stands for the empty card. With items A and B, B equipped and no match
        // for the current id, the empty card is preselected and not A.
        _preselected = equipped == null ? items.FirstOrDefault() : items.Find(item => item.Descriptor.Id == currentId);
        // This result stands until Accept passes another one to CloseWith. It already carries the
        // preselected item, so a caller has to look at SelectionCanceled before using the item.
        Result = new ItemSelectionResult(_preselected, SelectionCanceled: true);
        _TitleText.SetLocalized(LocalizationKeys.GetItemSelectWindowTitle(type));
        _HintText.SetLocalized($"UI/Menu/ItemSelect/{type}/Empty");
        // The two halves are switched by opposite tests on the same count, so just one of the two
        // main buttons is active. OnUpdate relies on that.
        _choice.IsActive = _EquipButton.IsActive = items.Count > 0;
        _noChoice.IsActive = _shopButton.IsActive = items.Count == 0;
        _list.SetViewedItems(items);
        _list.SetEquippedItem(equipped);
        _list.SetSelectedItem(_preselected);
    }

    protected override void OnUpdate()
    {
        // Enter presses whichever main button is shown: equip if there are items, shop if there
        // are none.
        if (IsEnterPressed)
            (_EquipButton.IsActive ? _EquipButton : _shopButton).Click();
    }

    private static InventoryItemHostSelected CreateHost() =>
        new(InventoryItemWidgetType.Small) { EmptyContent = new EmptyCard("UI/Menu/ItemSelect/LeaveEmpty", "close") };

    private void ShowSelection(InventoryItemWidgetData? item)
    {
        _CurrentSelectedItemWidget.Setup(item);
        _EquipButton.Text = item == null ? "UI/Menu/ItemSelect/LeaveEmpty" : "UI/Menu/ItemSelect/Choose";
    }

    private void HandleEquipButtonClick()
    {
        // A question is asked only if the pick differs from the preselected item and is already
        // marked as equipped. The empty card has no item, so the comparison with true fails and it
        // is accepted at once.
        if (_list.SelectedItem == _preselected || _list.SelectedItem?.Descriptor.Equipped != true)
        {
            Accept();
            return;
        }

        var question = new DialogWindowSetupData
        {
            TitleLocalizationKey = LocalizationKeys.Confirm, MessageLocalizationKey = "Menu/VehicleManagement/ConfirmReequip",
            HintLocalizationKey = "Menu/WindowHints/Equip", ButtonLayoutType = DialogWindowButtonLayoutType.DeclineAcceptLayout,
        };
        // This window stays open behind the question. Any answer but Accept does nothing here, so
        // the player can go on choosing.
        _UIWindowsService.OpenDialog(WindowParameters.CriticalWindow, question, answer =>
        {
            if (answer == DialogWindowResult.Accept)
                Accept();
        });
    }

    private void Accept() => CloseWith(new ItemSelectionResult(_list.SelectedItem, SelectionCanceled: false));

    private void OpenShop()
    {
        // CloseWindow is given no new result, unlike CloseWith in Accept, so the cancelled one
        // from Setup stands.
        CloseWindow();
        SignalBus.FireSignal(new RequestChangePanelSignal(nameof(InventoryPanel)));
    }
}
