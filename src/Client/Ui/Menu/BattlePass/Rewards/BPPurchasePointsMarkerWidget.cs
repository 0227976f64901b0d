using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;

namespace QV.UI.Markers;

/// <summary>The button that buys the next level.</summary>
public sealed class BPPurchasePointsMarkerWidget : QVScreenSpaceMarkerWidget<BPPurchasePointsMarkerData>
{
    public const float ButtonHeight = 40;

    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    private readonly CanvasGroup _fade = new();
    private readonly Button _Button;
    private int _LastPrice;

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/{nameof(BPPurchasePointsMarkerWidget)}")]
    public BPPurchasePointsMarkerWidget()
    {
        Width = BPCrossRoadSegment.CellWidth;
        Height = ButtonHeight;
        Components = [_fade];
        Children = [_Button = new Button("Menu/UI/BattlePass/BuyLevel") { Inset = 0, Clicked = () => _BattlePassService.PurchaseLevel() }];
    }

    protected override void HandleData(BPPurchasePointsMarkerData data)
    {
        if (data.Price != _LastPrice)
            _Button.Price = (MenuIcons.OfGoods(ItemsConstants.CurrencyHard), data.Price);
        _LastPrice = data.Price;
        _fade.Alpha = data.ShowAnimationFraction;
        _fade.BlocksPointer = data.PurchaseAllowed;
    }
}
