namespace Brakmoor.Shared.Realtime;

/// <summary>Why a connection to the room server ended or could not be made. The names are also localization keys.</summary>
public enum DisconnectCause
{
    ServerUnreachable,
    TicketRejected,
    ConnectionLost,
}
