using Brakmoor.Shared.Matchmaking;
using Brakmoor.Shared.Realtime;

namespace Brakmoor.Client.Match;

/// <summary>Gets the player's ticket for the matchmaker and the room server. Without one in the container, battles are offline.</summary>
public interface ITicketSource
{
    /// <summary>Calls one of the two callbacks, on the main thread.</summary>
    void RequestTicket(Action<BattleTicket> onTicket, Action<DisconnectCause> onFailure);
}
