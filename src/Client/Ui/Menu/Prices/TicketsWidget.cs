/*
 * Shows how many tickets of the given id the player has. The count is read from the tickets
 * service at the start and again on each TicketUpdatedSignal, whatever that signal carries.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;

namespace QV.UI.Menu.Base;

/// <summary>How many battle tickets the player has.</summary>
public sealed class TicketsWidget(string ticketId = ItemsConstants.TicketId) : Counter(MenuIcons.OfGoods(ItemsConstants.TicketId))
{
    [Dependency] private readonly TicketsService _TicketsService = null!;

    protected override void OnStart()
    {
        // Fills in the service that the add button's handler and UpdateCount use, so it precedes
        // both.
        this.Inject();
        this.Listen<TicketUpdatedSignal>(_ => UpdateCount("OnTicketUpdated"));
        AddClicked = () => _TicketsService.GetMoreTickets(ticketId);
        UpdateCount("start");
    }

    private void UpdateCount(string occasion)
    {
        try
        {
            Value = _TicketsService.GetTicketCount(ticketId);
        }
        catch (Exception exception)
        {
            EngineLog.Error($"SHIT HAPPENED AGAIN IN TicketsWidget in {occasion} =( {exception.Message}");
        }
    }
}
