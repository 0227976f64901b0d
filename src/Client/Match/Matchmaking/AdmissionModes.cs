/*
 * Defines what a battle costs and whether it is rated. BattleInitiationService calls AskAdmission
 * when a battle is started, uses the other queries to show the status, and disposes a mode when
 * another replaces it. StatusMightChange tells it that the answers may have changed.
 */
using Brakmoor.Client.Features;

namespace Brakmoor.Client.Match;

/// <summary>Admits everybody, for free.</summary>
public class AdmissionMode : BattleInitiationService.IAdmissionModeSetup
{
    public event Action? StatusMightChange;

    public virtual bool AdmissionPossible() => true;

    public virtual bool AskAdmission() => AdmissionPossible();

    public virtual long? AdmissionTimer() => null;

    public virtual string TicketCount() => "";

    public virtual void Dispose() { }

    /// <summary>
    /// An event can be raised only in the class that declares it, so derived modes go through this
    /// method.
    /// </summary>
    protected void FireUpdate() => StatusMightChange?.Invoke();
}

/// <summary>A free battle that does not count for the rating.</summary>
public sealed class CasualMode(BattleRewardService rewards) : AdmissionMode
{
    public override bool AskAdmission()
    {
        // Set explicitly, because RatingPurchasedMode switches the same service's rating on.
        rewards.SetRatingMode(false);
        return AdmissionPossible();
    }
}

/// <summary>A rating battle for a ticket, which is refunded if the battle never starts.</summary>
public sealed class RatingPurchasedMode : AdmissionMode
{
    private readonly BattleRewardService _BattleRewardService;
    private readonly TicketsService _TicketsService;
    private readonly string _PurchaseId, _TicketId;

    public RatingPurchasedMode(BattleRewardService rewards, TicketsService tickets, string purchaseId, string ticketId)
    {
        _BattleRewardService = rewards;
        _TicketsService = tickets;
        _PurchaseId = purchaseId;
        _TicketId = ticketId;
        // Subscribed with this object as owner, which is how Dispose finds the subscription to
        // remove.
        SignalBus.Subscribe<TicketUpdatedSignal>(_ => FireUpdate(), this);
    }

    /// <summary>
    /// The initializer runs before the constructor's body, which already needs the bus.
    /// </summary>
    private SignalBus SignalBus { get; } = ContainerHolder.Container.Require<SignalBus>();

    public override bool AdmissionPossible() => _TicketsService.CanAfford(_PurchaseId);

    public override bool AskAdmission()
    {
        // The outcome of the payment decides, not AdmissionPossible. On a refusal the rating mode
        // stays untouched, the player is offered tickets, and the false result stops the battle
        // from starting.
        bool isPaid = _TicketsService.RefundablePurchaseValidation(_PurchaseId);
        if (isPaid)
            _BattleRewardService.SetRatingMode(true);
        else
            _TicketsService.GetMoreTickets(_TicketId);
        return isPaid;
    }

    public override long? AdmissionTimer() => _TicketsService.GetLongestRefillTime(_PurchaseId);

    public override string TicketCount()
    {
        var (current, max) = _TicketsService.GetTicketCountSummary(_TicketId);
        // With 3 of 5 tickets the text is "3 / 5".
        return $"{current} / {max}";
    }

    public override void Dispose() => SignalBus.UnSubscribeFromAll(this);
}
