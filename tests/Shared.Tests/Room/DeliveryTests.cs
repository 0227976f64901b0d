using Brakmoor.Testing.Room;
using GameServerProtocol;
using GameServerProtocol.Sources.Logger;

namespace Brakmoor.Shared.Tests.Room;

public sealed class DeliveryTests
{
    [Fact]
    public void Over_a_bad_network_each_persistent_message_arrives_once_in_both_directions()
    {
        var room = new HostedRoom(new MatchPlan(), Networks.Bad(seed: 11));
        room.Join(1);

        for (int request = 0; request < 200; request++)
        {
            room.Send(request % 2, new FetchTimestamp());
            room.Time.Advance(1000);
        }

        room.Time.Advance(60_000);
        var answers = room.Clients.Select(client => client.Received.OfType<UpdateServerTimestamp>().ToList()).ToList();
        Assert.All(answers, received => Assert.Equal(100, received.Count));
        Assert.Equal(Enumerable.Range(0, 200), answers.SelectMany(received => received).Select(answer => answer.Id).Order());
        Assert.All(room.Clients, client => Assert.False(client.Delivery.BadConnection.Value));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-2000)]
    [InlineData(int.MaxValue - 2000)]
    public void The_fourth_send_without_an_answer_means_a_bad_connection_until_the_answer_comes(int firstTickCount)
    {
        var time = new ManualTime(firstTickCount);
        var log = new RecordingLogger();
        int sent = 0;
        var client = new HeadlessClient(time, log, _ => sent++);
        client.Send(new PlayerLoaded());

        time.Advance(4499);
        Assert.Equal((3, false), (sent, client.Delivery.BadConnection.Value));
        time.Advance(1);
        client.Delivery.ProcessMessage(new DeliverySuccessfulMessage { MessageId = 0 }, "another", senderActorId: 2);
        Assert.Equal((4, true), (sent, client.Delivery.BadConnection.Value));
        Assert.Equal(["PlayerLoaded with id 0 message resent 4 times"], log.Warnings);

        client.Receive(MessageCodec.Write(new DeliverySuccessfulMessage { MessageId = 0 }));
        Assert.Equal((0, false), (time.RunningTimers, client.Delivery.BadConnection.Value));
    }

    [Fact]
    public void A_persistent_message_leaves_unreliably_whatever_its_sender_asks()
    {
        var room = new HostedRoom(new MatchPlan());
        List<(bool Reliable, byte Channel)> ways = [];
        room.Broadcast += (_, reliable, channel) => ways.Add((reliable, channel));

        room.Context.BroadcastMessage(new UpdateServerTimestamp(), [1], reliable: true, channelId: 0);
        room.Context.BroadcastMessage(new ProjectileStatusChanged(), [1], reliable: true, channelId: 1);

        Assert.Equal([(false, 0), (true, 1)], ways);
    }

    [Fact]
    public void An_acknowledgement_that_comes_back_inside_the_send_ends_the_delivery()
    {
        var time = new ManualTime();
        HeadlessClient? client = null;
        client = new HeadlessClient(time, new LoggerStub(), _ => client?.Receive(MessageCodec.Write(new DeliverySuccessfulMessage())));

        client.Send(new PlayerLoaded());

        Assert.Equal(0, time.RunningTimers);
    }
}
