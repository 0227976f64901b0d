namespace Brakmoor.Client.Features;

/// <summary>Selects the kind of ticket that the window offers.</summary>
public sealed record BuyTicketsWindowSetupData(string TicketId);
