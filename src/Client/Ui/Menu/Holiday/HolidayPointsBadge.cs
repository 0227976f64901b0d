/*
 * Shows the holiday points that come with a product, which the holiday service looks up by
 * ProductId. Refresh runs when the badge is enabled, when the product changes while it is running,
 * and on an upgrade signal while it is enabled.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The holiday points that buying a product adds; hidden if there are none.</summary>
public sealed class HolidayPointsBadge : Row
{
    [Dependency] private readonly HolidayService _HolidayService = null!;

    private readonly Plate _ContentRoot;
    private readonly Image _Preview;
    private readonly Label _CountText;

    public HolidayPointsBadge()
    {
        IsFree = true;
        Children =
        [
            _ContentRoot = new Plate(Hue.EmberDeep)
            {
                Height = 48, Cut = 8, Flow = Flow.Row, Padding = new Edges(4, 0, 12, 0), CatchesPointer = false, IsActive = false,
                Children = [_Preview = new Image { Width = 44, Height = 44 }, _CountText = new Label()],
            },
        ];
    }

    /// <summary>Null for no product.</summary>
    public string? ProductId
    {
        get;
        set
        {
            field = value;
            // A product set earlier is only stored, since the service may not be injected yet;
            // OnEnabled shows it later.
            if (IsRunning)
                Refresh();
        }
    }

    protected override void OnCreated()
    {
        this.Inject();
        this.ListenWhileEnabled<HolidayEventUpgradedSignal>(_ => Refresh());
    }

    protected override void OnEnabled() => Refresh();

    private void Refresh()
    {
        int points = ProductId == null ? 0 : _HolidayService.GetInappPoints(ProductId);
        // Only the plate inside is hidden. The row itself stays enabled, so it goes on hearing the
        // signal and can show the plate again.
        _ContentRoot.IsActive = points > 0;
        _Preview.Sprite = _HolidayService.CurrencyIconSprite;
        _CountText.Value = $"+{points}";
    }
}
