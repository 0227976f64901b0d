using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The page that explains the battle tickets.</summary>
public sealed class TicketInfoWindowLayout : InfoLayoutBase
{
    protected override string TitleKey => "Menu/UI/Tickets/Name";

    public override void SetupBackground() => Refs.SetBackground(Hue.MereDeep);

    public override void SetupLine() => Refs.SetLine(Hue.Lichen);

    public override Type GetContentType() => typeof(TicketWindowContent);
}

/// <summary>Says how tickets regenerate and when they are refunded.</summary>
public sealed class TicketWindowContent : InfoWindowContentBase
{
    [Dependency] private readonly TicketsService _TicketsService = null!;

    private readonly Body _regeneration;

    public TicketWindowContent()
    {
        Picture = new LargeImage(PackPictures.Tickets) { Width = 320, Height = 300 };
        Children = [_regeneration = new Body(), new Body("Menu/InformationWindow/Ticket/ticket_battle_rating/Description3")];
    }

    public override void Setup(SetupDataContainer container) => _regeneration.SetLocalized(
        "Menu/InformationWindow/Ticket/ticket_battle_rating/Description2",
        new TimeSpan(_TicketsService.TicksToGain).Hours, _TicketsService.GetMaxTicketsAmount());
}
