using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;

namespace QV.UI.Menu.Base;

/// <summary>How many battle tickets the player has.</summary>
public sealed class TicketsWidget(string ticketId = ItemsConstants.TicketId) : Counter(MenuIcons.OfGoods(ItemsConstants.TicketId))
{
    [Dependency] private readonly ItemsService _ItemsService = null!;

    protected override void OnStart()
    {
        this.Inject();
        this.Listen<TicketUpdatedSignal>(_ => UpdateCount("OnTicketUpdated"));
        UpdateCount("start");
    }

    private void UpdateCount(string occasion)
    {
        try
        {
            Caption.Number = _ItemsService.GetItemCount(ticketId);
        }
        catch (Exception exception)
        {
            EngineLog.Error($"SHIT HAPPENED AGAIN IN TicketsWidget in {occasion} =( {exception.Message}");
        }
    }
}
