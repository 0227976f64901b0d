/*
 * Fetches a battle ticket with one signed POST, in a coroutine that reports through one of its two
 * callbacks. A 404 leads to a ticket made up from the configured ports, a successful answer is
 * unpacked and its ports are checked, and anything else becomes a DisconnectCause.
 */
using System.Collections;
using System.Net;
using Brakmoor.Client.Backend;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Shared.Realtime;
using MorvelLib.ServerClientUtils;
using S;

namespace Brakmoor.Client.Match;

/// <summary>Asks the backend for tickets. It bypasses the request queue, where a refusal would end the session.</summary>
public sealed class BackendTicketSource : ITicketSource
{
    private const float TimeoutSeconds = 10;

    [Dependency] private readonly ServicesConnection _ServicesConnection = null!;
    [Dependency] private readonly RequestQueue _RequestQueue = null!;
    [Dependency] private readonly MatchmakerConnectionSettings _MatchmakerConnectionSettings = null!;
    [Dependency] private readonly PhotonConnectionSettings _PhotonConnectionSettings = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    public void RequestTicket(Action<BattleTicket> onTicket, Action<DisconnectCause> onFailure) =>
        _EngineEventProvider.StartRoutine(Request(onTicket, onFailure));

    /// <summary>Returns null for a refusal or a damaged answer.</summary>
    private static BattleTicket? Read(byte[] body)
    {
        try
        {
            // The answer has two layers: a DataCollection whose Data holds the serialized ticket.
            // If either is missing, the result is null.
            var ticket = RecordSerializer.Deserialize<DataCollection>(body)?.Data is { } data
                ? RecordSerializer.Deserialize<BattleTicket>(data)
                : null;
            // Both ports must lie between 1 and 65535. ConnectionPreparation builds an IPEndPoint
            // from RoomsPort, and its constructor throws outside the valid range.
            return ticket is { MatchmakerPort: > 0 and <= IPEndPoint.MaxPort, RoomsPort: > 0 and <= IPEndPoint.MaxPort } ? ticket : null;
        }
        catch (RecordFormatException)
        {
            return null;
        }
    }

    private IEnumerator Request(Action<BattleTicket> onTicket, Action<DisconnectCause> onFailure)
    {
        var call = _ServicesConnection.Post($"{_ServicesConnection.Address.Root}/ticket", _RequestQueue.Sign(new Request()));
        yield return call.WaitFor(TimeoutSeconds);

        // Tested first, since a 404 would otherwise end as ServerUnreachable. A successful call
        // with an unreadable body gives TicketRejected.
        if (call.StatusCode == HttpStatusCode.NotFound)
            onTicket(MakeUpTicket());
        else if (call.IsOk && Read(call.Body) is { } ticket)
            onTicket(ticket);
        else
            onFailure(call.IsOk ? DisconnectCause.TicketRejected : DisconnectCause.ServerUnreachable);
    }

    /// <summary>For a server that does not use tickets.</summary>
    private BattleTicket MakeUpTicket() => new()
    {
        MatchmakerPort = _MatchmakerConnectionSettings.MatchmakerPort,
        RoomsPort = _PhotonConnectionSettings.PhotonPort,
        SearchId = Guid.NewGuid(),
        RoomKey = Guid.NewGuid(),
    };
}
