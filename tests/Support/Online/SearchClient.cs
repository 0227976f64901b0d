/*
 * Exchanges matchmaker messages over a TCP connection that the constructor opens at once. Request
 * is filled in there and sent by Register, so changes belong in between. The read methods then
 * take messages in the order of arrival and fail the test on an unexpected type.
 */
using System.Net;
using System.Net.Sockets;
using Brakmoor.Shared.Matchmaking;
using MorvelLib.MatchmakerShared;
using Tarvex.Matchmaking;

namespace Brakmoor.Testing.Online;

/// <summary>A bare connection to the matchmaker, for one player with a ticket.</summary>
public sealed class SearchClient : IDisposable
{
    private readonly TcpClient _client;
    private readonly MatchmakerMessageStream _stream;

    public SearchClient(string userId, BattleTicket ticket)
    {
        Ticket = ticket;
        Request = ValidRecords.Request(ticket.SearchId, userId);
        _client = new TcpClient(AddressFamily.InterNetwork) { NoDelay = true };
        _client.Connect(IPAddress.Loopback, ticket.MatchmakerPort);
        _stream = new MatchmakerMessageStream(_client) { InactivityTimeout = TimeSpan.FromSeconds(60) };
    }

    public BattleTicket Ticket { get; }

    public QVMatchmakerRequest Request { get; }

    public void Register() => _stream.Write(new ClientMatchmakerRegister<QVMatchmakerRequest> { MatchParams = Request });

    public void Answer(MatchmakerMatch match, bool accept) =>
        _stream.Write(new ClientHostMatchAccepted { MatchId = match.Id, Acceptance = accept });

    /// <summary>
    /// Goes straight to the socket, past the message stream, so a test can send bytes that form no
    /// valid message.
    /// </summary>
    public void SendRaw(byte[] bytes) => _client.Client.Send(bytes);

    /// <summary>
    /// The very next message must be a status; nothing is skipped here.
    /// </summary>
    public int ReadStatus() => Assert.IsType<ServerMatchingStatus<MatchmakerMatchStats>>(_stream.Read()).State!.PlayersInRoom;

    public MatchmakerMatch ReadHostMatch() => Read<ServerHostMatch<QVMatchmakerRequest, MatchmakerMatch>>().Match!;

    public KickReason ReadKick() => Read<ServerClientKick>().Reason;

    public void Dispose() => _stream.Dispose();

    /// <summary>
    /// Skips statuses by calling itself: after two statuses and a host match, it returns the host
    /// match. It therefore cannot be used to read a status.
    /// </summary>
    private T Read<T>()
    {
        var message = _stream.Read();
        return message is ServerMatchingStatus<MatchmakerMatchStats> ? Read<T>() : Assert.IsType<T>(message);
    }
}
