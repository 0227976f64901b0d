/*
 * Checks the matchmaker's messages from bytes to client events. The stream tests write and read
 * frames in memory, each a four-byte length followed by JSON whose Type member selects the message
 * class. The host test joins a real client to a listener on the loopback address and plays the
 * server by hand, and the last test covers a connection that arrives after disposal.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;
using MorvelLib.MatchmakerShared;
using Tarvex.Matchmaking;

namespace Brakmoor.Shared.Tests.Matchmaking;

public sealed class MatchmakerWireTests
{
    [Fact]
    public void A_frame_is_its_length_and_compact_json_with_only_the_carried_members()
    {
        var match = new MatchmakerMatch(12, 1) { Id = Guid.Empty, MaxSearchTime = TimeSpan.FromSeconds(15) };
        var wire = new MemoryStream();

        new MatchmakerMessageStream(wire).Write(new ServerHostMatch<QVMatchmakerRequest, MatchmakerMatch> { Match = match });

        // The raw text is broken only for reading, so its line ends are removed before comparing.
        // The 12 given to the constructor must not appear on the wire.
        string json = $$"""
            {"Match":{"Teams":[{"Id":0,"Players":[]}],"MasterPlayerId":"{{Guid.Empty}}","MatchWithBots":false,"MaxSearchTime":"00:00:15",
            "Id":"{{Guid.Empty}}"},"Type":"ServerHostMatch`2[QVMatchmakerRequest,MatchmakerMatch]"}
            """.ReplaceLineEndings("");
        // The JSON is compared first because a difference in text is easier to read than one in
        // bytes.
        Assert.Equal(json, Encoding.UTF8.GetString(wire.ToArray()[4..]));
        Assert.Equal(Frame(json), wire.ToArray());
    }

    [Fact]
    public void Frames_are_read_whole_however_they_are_split_until_the_connection_ends()
    {
        // The third frame lacks its last byte, so the connection ends inside a message; Read then
        // returns null as at a clean end. An unknown member is skipped, and a message without Type
        // is read as the base class.
        byte[] bytes = [.. Frame("""{"Type":"ServerClientKick","Reason":1,"Unknown":2}"""), .. Frame("{}"), .. Frame("{}")[..5]];
        var stream = new MatchmakerMessageStream(new Trickle(bytes));

        Assert.Equal(KickReason.Timeout, Assert.IsType<ServerClientKick>(stream.Read()).Reason);
        Assert.IsType<MatchmakerMessage>(stream.Read());
        Assert.Null(stream.Read());
    }

    /// <summary>
    /// The type name comes from the wire, so it must be well formed, known, a message, and have
    /// type arguments that are known as well. A payload of null or of no bytes is refused, unlike
    /// the empty object.
    /// </summary>
    [Theory]
    [InlineData("""{"Type":"A[B[C]]"}""", "Bad type format 'A[B[C]]'")]
    [InlineData("""{"Type":"String"}""", "Unknown message kind")]
    [InlineData("""{"Type":"ServerStats"}""", "not a message")]
    [InlineData("""{"Type":"ServerMatchingStatus`1[StubMatch]"}""", "cannot be decoded")]
    [InlineData("""{"Type":"ServerMatchingStatus`1"}""", "cannot be decoded")]
    [InlineData("null", "no type")]
    [InlineData("", "0 bytes")]
    public void A_payload_that_is_no_message_is_rejected(string json, string complaint)
    {
        var stream = new MatchmakerMessageStream(new MemoryStream(Frame(json)));

        Assert.Contains(complaint, Assert.Throws<InvalidDataException>(stream.Read).Message);
    }

    [Fact]
    public void A_host_answers_once_through_its_promise_and_a_declined_join_ends_the_connection()
    {
        // Port 0 lets the system pick a free one, which the client then reads from the listener.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var client = MatchmakerClientFactory.CreateTcp<QVMatchmakerRequest, MatchmakerMatch, MatchmakerMatchStats>(
            "127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port);
        // The client's events may come from another thread; Take waits for the next one, or until
        // the test is cancelled.
        BlockingCollection<object> events = [];
        client.OnKicked += reason => events.Add(reason);
        client.OnHostMatch += promise =>
        {
            events.Add(promise);
            // Returning null leaves the answer open, to be given later through the promise.
            return null;
        };
        using var server = new MatchmakerMessageStream(listener.AcceptTcpClient());
        var match = new MatchmakerMatch(12, 2);

        server.Write(new ServerHostMatch<QVMatchmakerRequest, MatchmakerMatch> { Match = match });
        var answer = Assert.IsType<JoinMatchPromise<MatchmakerMatch>>(events.Take(TestContext.Current.CancellationToken));
        // Only the first answer counts, and the server must receive that refusal.
        Assert.Equal((true, false), (answer.TryAnswer(false), answer.TryAnswer(true)));
        Assert.Equivalent(new ClientHostMatchAccepted { MatchId = match.Id, Acceptance = false }, server.Read());

        server.Write(new ServerJoinMatch<QVMatchmakerRequest, MatchmakerMatch> { Match = match });
        // The client, which has no handler for joining here, closes the connection. The server
        // sees its end as null, and the client reports a disconnect.
        Assert.Null(server.Read());
        Assert.Equal(KickReason.Disconnect, events.Take(TestContext.Current.CancellationToken));
    }

    [Fact]
    public void A_connection_that_completes_after_its_client_was_disposed_is_closed()
    {
        var wire = new MemoryStream();
        var processor = new MatchmakerMessageProcessor();

        processor.Dispose();
        processor.AddSource(new MatchmakerMessageStream(wire));

        // Both must be false: the processor takes no source after disposal, and it closes the late
        // stream instead of leaving it open.
        Assert.False(processor.CanWrite || wire.CanRead);
    }

    /// <summary>
    /// The length is little-endian with two bytes used, so "{}" becomes 2, 0, 0, 0 and two
    /// characters. It counts characters, so the text must be ASCII and shorter than 65536.
    /// </summary>
    private static byte[] Frame(string json) => [(byte)json.Length, (byte)(json.Length >> 8), 0, 0, .. Encoding.UTF8.GetBytes(json)];

    /// <summary>Delivers three bytes at a time.</summary>
    private sealed class Trickle(byte[] bytes) : MemoryStream(bytes)
    {
        /// <summary>
        /// Even the four-byte length takes two reads, so a reader that trusts a single read would
        /// fail.
        /// </summary>
        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) =>
            base.ReadAsync(buffer[..Math.Min(buffer.Length, 3)], cancellationToken);
    }
}
