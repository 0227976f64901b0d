/*
 * Dims a finished offer and lays a band over it with an icon, a reason and a countdown. It starts
 * out in the expired look, and ShowPurchased switches that to the bought one.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Covers an offer that is over: it says why, and when the card will leave.</summary>
internal sealed class OfferSeal : Plate
{
    private readonly Icon _icon;
    private readonly Heading _reason;

    public OfferSeal() : base(Hue.Ink.Fade(.55f)) => Children =
    [
        new Plate(Hue.Ink)
        {
            Left = 40, Right = 40, Top = 176, Height = 232, Flow = Flow.CentredColumn, Gap = 4,
            Children =
            [
                _icon = new Icon("clock", 56) { Colour = Hue.Fog },
                _reason = new Heading("Menu/Offers/Expired") { Align = .5f },
                new Row
                {
                    Flow = Flow.CentredRow, Gap = Space.Inner,
                    Children =
                    [
                        new Body("Menu/Offers/LeavesIn") { Colour = Hue.Fog, Lines = 1 },
                        CooldownTimer = new Countdown(TextStyles.Body, icon: "") { Colour = Hue.Fog },
                    ],
                },
            ],
        },
    ];

    public Countdown CooldownTimer { get; }

    /// <summary>
    /// Changes the icon and the reason but neither shows the seal nor starts the countdown; the
    /// owning card does that through IsActive and CooldownTimer.
    /// </summary>
    public void ShowPurchased()
    {
        _icon.Image = "check";
        _icon.Colour = Hue.Success;
        _reason.SetLocalized("Menu/Offers/Purchased");
    }
}
