using Common.Network;
using GameServerProtocol;
using MorvelLib.SharedLogicClient.Extensions;

namespace Brakmoor.Client.Tests.Match;

public sealed class RoomTimeTests : GameTest
{
    private readonly RecordingSender _room = new();
    private readonly TimeSynchronizationService _service;

    public RoomTimeTests()
    {
        Container.RegisterInstance<IMessageSender>(_room);
        _service = Load<TimeSynchronizationService>();
        Bus.FireSignal(new JoinedRoomSignal());
    }

    [Theory]
    [InlineData(10_000, -1250, 11_250)]
    [InlineData(10_000, 60_000, 12_000)]
    [InlineData(10_000, -60_000, 12_000)]
    [InlineData(int.MaxValue - 647, -1000, int.MinValue + 352)]
    public void The_room_time_adds_the_answers_travel_time_or_the_round_trip_if_clocks_disagree(int answer, int writtenAtMs, int roomTime)
    {
        Time.Skip(TimeSpan.FromSeconds(2));
        Assert.False(TimeSynchronizationService.TimeSynchronized);

        _service.OnServerTimestampUpdate(answer, Time.GetUtcNow().UtcDateTime.AddMilliseconds(writtenAtMs));
        Time.Skip(TimeSpan.FromMilliseconds(300));

        Assert.Equal(roomTime + 300, TimeSynchronizationService.ServerTimestamp);
    }

    [Theory]
    [InlineData(1000, 6000, -5000)]
    [InlineData(-200, 100, -301)]
    [InlineData(int.MaxValue - 99, int.MinValue + 100, -200)]
    public void The_lag_of_a_future_timestamp_is_negative_also_when_the_clock_wraps(int now, int timestamp, int lag)
    {
        _service.OnServerTimestampUpdate(now, Time.GetUtcNow().UtcDateTime);

        Assert.Equal(lag, PhotonExtensions.GetLag(timestamp));
    }

    [Fact]
    public void After_a_reply_that_was_lost_at_first_the_clock_is_fetched_again()
    {
        var otherMachinesTime = Time.GetUtcNow().UtcDateTime.AddDays(1);
        Time.Skip(TimeSpan.FromMilliseconds(1600));
        _service.OnServerTimestampUpdate(1590, otherMachinesTime);
        Time.Skip(TimeSpan.FromMilliseconds(20));
        _service.OnServerTimestampUpdate(1610, otherMachinesTime);

        Assert.Equal((1630, 2), (TimeSynchronizationService.ServerTimestamp, _room.Sent.Count));
    }

    [Fact]
    public void Rejoining_a_room_does_not_request_its_time_again()
    {
        Bus.FireSignal(new JoinedRoomSignal());

        Assert.IsType<FetchTimestamp>(Assert.Single(_room.Sent));
    }
}
