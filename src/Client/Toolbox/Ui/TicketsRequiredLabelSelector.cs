using Brakmoor.Client.Features;
using QV.UI.Menu;

namespace Brakmoor.Client.Toolbox;

/// <summary>Shows a product's usual label or, while the player lacks the tickets for it, the time until they have regenerated.</summary>
public sealed class TicketsRequiredLabelSelector(string productId, TimerAlternative contentControls) : Component
{
    [Dependency] private readonly TicketsService? _TicketsService = null;

    public void UpdateContent()
    {
        if (_TicketsService == null)
            return;

        bool canAfford = _TicketsService.CanAfford(productId);
        contentControls.Setup(canAfford, canAfford ? 0 : _TicketsService.GetLongestRefillTime(productId), UpdateContent);
    }

    protected override void OnStart()
    {
        this.Inject();
        this.Listen<TicketUpdatedSignal>(_ => UpdateContent());
        UpdateContent();
    }
}
