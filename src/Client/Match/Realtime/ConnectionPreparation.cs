/*
 * Starts the ticket request and the DNS lookup together in its constructor, so the wait lasts only
 * as long as the slower one. The owner checks IsDone until it is true and then reads RoomServer,
 * or Failure if that is null.
 */
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Shared.Realtime;

namespace Brakmoor.Client.Match;

/// <summary>Gets the two things that a connection needs, side by side: a ticket and the room server's IP address.</summary>
internal sealed class ConnectionPreparation
{
    /// <summary>
    /// RoomServer reads its Result, which blocks until the lookup ends, so IsDone has to be true
    /// first.
    /// </summary>
    private readonly Task<IPAddress?> _address;
    private DisconnectCause? _refusal;

    public ConnectionPreparation(ITicketSource tickets, string host)
    {
        _address = Resolve(host);
        tickets.RequestTicket(ticket => Ticket = ticket, cause => _refusal = cause);
    }

    /// <summary>
    /// A refusal ends the wait at once, even if the lookup is still running.
    /// </summary>
    public bool IsDone => _refusal != null || (Ticket != null && _address.IsCompleted);

    public BattleTicket? Ticket { get; private set; }

    /// <summary>Null if the preparation has failed.</summary>
    public IPEndPoint? RoomServer => Ticket != null && _address.Result is { } address ? new IPEndPoint(address, Ticket.RoomsPort) : null;

    public DisconnectCause Failure => _refusal ?? DisconnectCause.ServerUnreachable;

    private static async Task<IPAddress?> Resolve(string host)
    {
        try
        {
            var addresses = await Dns.GetHostAddressesAsync(host).ConfigureAwait(false);
            // False sorts before true, so IPv4 addresses come first and another kind is used only
            // if there is none.
            return addresses.OrderBy(address => address.AddressFamily != AddressFamily.InterNetwork).FirstOrDefault();
        }
        catch (Exception exception) when (exception is SocketException or ArgumentException)
        {
            return null;
        }
    }
}
