/*
 * Asks the player to confirm a purchase and shows the item, its price, an optional warning and
 * other sources of the item. Setup stores the purchase data, which the texts, the card and the
 * price are then read from. Accepting either takes the base dialog's course or, if the data has an
 * OnAccept, calls it and refreshes card and price for the next purchase. A derived window can turn
 * off the item parts through ShowsItem, and the price still works.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Shards;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Setup data of the purchase window.</summary>
/// <param name="OnAccept">If given, accepting calls it and leaves the window open for another purchase.</param>
public readonly record struct PurchaseWindowSetupData(
    InventoryItemWidgetData ItemWidgetData, Func<IEnumerable<InventoryItemData>?> PriceFetcher, Action? OnAccept = null);

/// <summary>Confirms the purchase of one item, and lists the other ways to obtain it.</summary>
[Window("PurchaseWindow")]
public class PurchaseWindow : NotificationDialogWindow
{
    private const string BuyKey = "Menu/UI/Interaction/Purchase";

    /// <summary>A longer list of sources leaves no room for the message.</summary>
    private const int MaxSourcesBelowMessage = 2;

    [Dependency] protected readonly ShardsService _ShardsService = null!;
    [Dependency] protected readonly ContentSourceTrackingService _ItemSourceService = null!;
    [Dependency] protected readonly ILocalization _Localization = null!;

    private readonly InventoryItemHost _ItemHost;
    private readonly Column _SourceOptionsContainer;
    private readonly PriceDisplayWidget _PriceDisplay;
    private readonly WarningWidget _WarningWidget;
    private readonly List<ContentSourceWidget> _ActiveWidgets = [];
    private PurchaseWindowSetupData _IntendedPurchase;

    [Template("Prefabs/UI/Windows/PurchaseWindow")]
    public PurchaseWindow()
    {
        Frame.Width = 904;
        Extras =
        [
            new Row
            {
                Gap = Space.Panel,
                Children =
                [
                    _ItemHost = new InventoryItemHost(InventoryItemWidgetType.Big) { Width = 320, Height = 344 },
                    new Column
                    {
                        Grow = 1, Gap = Space.Part,
                        Children = [MessageText, _SourceOptionsContainer = new Column { Gap = 11 }],
                    },
                ],
            },
            _PriceDisplay = new PriceDisplayWidget([.. Enum.GetValues<CurrencyType>().Select(type => new PriceComponentDisplay(type))]),
            HintText,
            _WarningWidget = new WarningWidget(),
        ];
    }

    public SceneObject AcceptRoot => AcceptButton.SceneObject;

    /// <summary>False hides the item's card and its sources.</summary>
    protected virtual bool ShowsItem => true;

    /// <summary>
    /// Read only where ShowsItem is true, so a window that hides the item can do without item data.
    /// </summary>
    private InventoryItemDescriptor Item => _IntendedPurchase.ItemWidgetData.Descriptor;

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        // Stored before the base class sets up the dialog, because SetupTexts reads Item and must
        // find the new purchase there.
        _IntendedPurchase = setupDataContainer.Get<PurchaseWindowSetupData>();
        base.Setup(setupDataContainer);
        RefreshPrice();
        RefreshHost();
        var warning = setupDataContainer.Get<WarningWidget.WarningWidgetData>();
        // The warning is optional: without its data the widget is switched off and given an empty
        // key.
        _WarningWidget.Enable(warning != null);
        _WarningWidget.SetupWarning(warning?.WarningLocalizationKey ?? "");
        // The descriptor goes through ResolveShard first, and the sources are looked up for the
        // item that this returns. An empty list is passed if the item is hidden, which also hides
        // the container.
        SetupSources(ShowsItem ? _ItemSourceService.ProbeItemSources(_ShardsService.ResolveShard(Item).ItemDef.Id) : []);
        // Registered under this window as owner, which lets OnWindowClose remove it again.
        SignalBus.Subscribe<RequestChangePanelSignal>(_ => CloseWindow(), this);
    }

    protected override void SetupTexts()
    {
        base.SetupTexts();
        // The purchase text is only a default; a key given in the dialog's data stays in force.
        if (string.IsNullOrEmpty(CurrentSetupData.AcceptLocalizationKey))
            AcceptButton.Text = BuyKey;
        if (!ShowsItem)
            return;

        EngineLog.Info("Opening purchase window for " + Item.ItemDef.Id);
        // Shards get a general title and description. Other items keep the dialog's title, and
        // their own name and description become the message.
        if (Item.ItemDef.ItemType == ItemType.Shard)
        {
            TitleText.SetLocalized("Menu/UI/PurchaseItem/ShardsPurchaseTitle");
            MessageText.SetLocalized("Menu/UI/PurchaseItem/ShardsPurchaseDescription");
            return;
        }

        string name = _Localization.Get(LocalizationKeys.GetItemNameKey(Item.ItemDef));
        MessageText.Value = $"<b>{name}</b>\n{_Localization.Get(LocalizationKeys.GetItemDescription(Item.ItemDef))}";
    }

    protected override void OnAcceptButtonPressed()
    {
        // Without a callback the base class handles the press. With one, this method returns
        // without calling the base, and the window stays open.
        if (_IntendedPurchase.OnAccept is not { } onAccept)
        {
            base.OnAcceptButtonPressed();
            return;
        }

        onAccept();
        RefreshHost();
        RefreshPrice();
    }

    protected override void OnWindowClose() => SignalBus.UnSubscribeFromAll(this);

    private void RefreshHost()
    {
        _ItemHost.IsActive = ShowsItem;
        if (ShowsItem)
            _ItemHost.SetHostData(_IntendedPurchase.ItemWidgetData);
    }

    // The button has room for one currency; a price in several gets a line of its own.
    private void RefreshPrice()
    {
        // The fetcher is called on each refresh, so a price that changed with the last purchase is
        // shown anew. Null counts as no price, and the copy lets the entries be counted and shown
        // from one enumeration.
        List<InventoryItemData> price = [.. _IntendedPurchase.PriceFetcher() ?? []];
        // One entry goes on the button and hides the separate line; two or more clear the button
        // and fill the line; none leaves both without a price.
        AcceptButton.ShowPrice(price.Count == 1 ? price : null);
        _PriceDisplay.Setup(price.Count > 1 ? price : null);
    }

    private void SetupSources(IEnumerable<IContentSourceInfo> found)
    {
        List<IContentSourceInfo> sources = [.. found.OrderBy(source => source.Priority)];
        _ActiveWidgets.ShowEach(
            sources,
            () => _SourceOptionsContainer.SceneObject.AddChild(new ContentSourceWidget()),
            (widget, source) => widget.Setup(source));
        _SourceOptionsContainer.IsActive = sources.Count > 0;
        // With two sources the message stays, with three it gives way to the list.
        MessageText.IsActive = sources.Count <= MaxSourcesBelowMessage;
    }
}
