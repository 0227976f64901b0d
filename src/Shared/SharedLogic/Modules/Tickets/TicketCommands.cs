/*
 * Represents the commands of TicketModule as records; ScheduleTicketRefund alone carries an
 * argument, the product to refund.
 */
namespace S;

[Record]
public sealed class TicketModule_UpdateState;

[Record]
public sealed class TicketModule_AdWatched;

[Record]
public sealed class TicketModule_ScheduleTicketRefund
{
    [Key(1)] public string? productId { get; set; }
}

[Record]
public sealed class TicketModule_CancelTicketRefund;

[Record]
public sealed class TicketModule_ExecuteTicketRefund;
