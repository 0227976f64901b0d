/*
 * Shows a single offer in a window and reports whether it was bought. Setup reads the offer id and
 * fills the widget, Initialize subscribes to the signals that can close the window, and OnStart
 * checks again that the offer is still active. _CurrentOfferId ties these together: it marks which
 * offer the signals must match, and it is cleared on closing.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Presents one offer. It is opened with the offer's id, and its result is whether the offer was bought.</summary>
[Window("OfferPopupWindow")]
public sealed class OfferWindow : WindowBase<bool>
{
    [Dependency] private readonly OffersService _OffersService = null!;

    private readonly OfferWindowWidget _OfferWidget;
    private string? _CurrentOfferId;

    [Template("Prefabs/UI/Windows/OfferPopupWindow")]
    public OfferWindow() => Content =
    [
        new Panel
        {
            Width = OfferWindowWidget.Size.X, Height = OfferWindowWidget.Size.Y,
            Children = [_OfferWidget = new(), CloseButton = new IconButton("close", 48) { Right = Space.Panel, Top = Space.Panel }],
        },
    ];

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride { get; } =
        [TopBarVisibleElementKey.Soft, TopBarVisibleElementKey.Hard, TopBarVisibleElementKey.Keys];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        // Without an id this throws before the widget is filled.
        string offerId = setupDataContainer.Get<string>() ?? throw new ArgumentException("No offer id is given.");
        _CurrentOfferId = offerId;
        _OfferWidget.Setup(OfferWidgetSetupData.OfActive(_OffersService.GetOfferState(offerId), _OffersService.GetOfferDef(offerId)));
    }

    protected override void Initialize()
    {
        // A successful purchase closes with true as the result; the end or removal of the offer
        // closes without setting one here.
        this.Listen<OfferPurchasedSignal>(OnOfferPurchased);
        this.Listen<OfferDeactivatedSignal>(signal => CloseIfShown(signal.OfferId));
        this.Listen<OfferRemovedSignal>(signal => CloseIfShown(signal.OfferId));
    }

    // The offer may have been bought or have ended while this window waited for its turn.
    protected override void OnStart()
    {
        if (_CurrentOfferId != null && !_OffersService.GetOfferActive(_CurrentOfferId))
            CloseWindow();
    }

    protected override void OnWindowClose()
    {
        if (_CurrentOfferId is not { } offerId)
            return;

        // Cleared before the signal goes out, so a repeated close finds null and returns, and
        // offer signals that arrive during or after the report no longer match. The result is thus
        // sent once for a Setup.
        _CurrentOfferId = null;
        SignalBus.FireSignal(new OfferWindowResultSignal(Result, offerId));
    }

    private void OnOfferPurchased(OfferPurchasedSignal signal)
    {
        if (!signal.Success || signal.OfferId != _CurrentOfferId)
            return;

        CloseWith(true);
    }

    private void CloseIfShown(string offerId)
    {
        if (offerId == _CurrentOfferId)
            CloseWindow();
    }
}
