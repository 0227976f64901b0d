/*
 * Shows a ticket icon, a count given as text and, while an unlock time is set, a countdown to that
 * time. GameEndPanel adds it to the next battle's button and calls Show with the admission data it
 * receives.
 */
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A tag on the upper edge of the next battle's button: the tickets left, and the time until there is one again.</summary>
public sealed class AdmissionDisplay : Plate
{
    private readonly Amount _TicketCountDisplay;
    private readonly Countdown _RestartBattleLabel;

    public AdmissionDisplay() : base(Hue.Ink)
    {
        IsFree = true;
        Right = Space.Part;
        Top = -26;
        Height = 44;
        Cut = 12;
        CatchesPointer = false;
        Flow = Flow.Row;
        Gap = Space.Inner;
        Padding = (12, 0);
        Children =
        [
            new Icon("ticket") { Colour = Hue.Goods("ticket") },
            _TicketCountDisplay = new Amount(),
            _RestartBattleLabel = new Countdown(TextStyles.Amount) { Padding = new Edges(Space.Inner, 0, 0, 0), Colour = Hue.Fog },
        ];
    }

    public void Show(string ticketCount, long? unlockTick)
    {
        _TicketCountDisplay.Value = ticketCount;
        _RestartBattleLabel.IsActive = unlockTick != null;
        // The tick is read as UTC. When the countdown ends, the callback hides only the countdown;
        // the count and the button's lock stay as they are until UpdateAdmissionData runs again.
        if (unlockTick is { } tick)
            _RestartBattleLabel.StartUntil(new DateTime(tick, DateTimeKind.Utc), () => _RestartBattleLabel.IsActive = false);
    }
}
