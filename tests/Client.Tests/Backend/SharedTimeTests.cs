using MorvelLib.ClientConfig;
using MorvelLib.ServerClientUtils;

namespace Brakmoor.Client.Tests.Backend;

public sealed class SharedTimeTests : GameTest
{
    private static readonly DateTime BackendTime = new(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly NetworkState _network;
    private readonly SharedTime _clock;

    public SharedTimeTests()
    {
        Container.RegisterInstance(new Config { UseLocalState = false });
        Load<RequestQueue>();
        Container.RegisterInstance(_network = World.Add(new NetworkState { IsNetworkAvailable = () => true }));
        _clock = World.Add(new SharedTime());
    }

    [Fact]
    public void Before_the_first_answer_it_is_the_machines_time() => Assert.Equal(Time.GetUtcNow().UtcDateTime, _clock.Now);

    [Theory]
    [InlineData(true, 29, 29, true)]
    [InlineData(true, 31, 0, false)]
    [InlineData(false, 31, 31, true)]
    public void The_backends_time_runs_on_unless_it_is_silent_for_long_while_online(bool isOnline, int minutes, int counted, bool isSynced)
    {
        if (isOnline)
            _network.OnConnectionRestored();
        _clock.Synchronize(BackendTime.Ticks);

        Time.Skip(TimeSpan.FromMinutes(minutes));

        Assert.Equal((BackendTime.AddMinutes(counted), isSynced), (_clock.Now, _clock.IsSynced));
    }

    [Fact]
    public void A_lost_network_is_told_once_within_two_seconds()
    {
        int told = 0;
        _network.OnOffline += () => told++;
        _network.OnConnectionRestored();
        Assert.False(_network.OfflineMode);

        _network.IsNetworkAvailable = () => false;
        World.Run(2.1f);
        Assert.Equal((1, true), (told, _network.OfflineMode));

        World.Run(5);
        Assert.Equal(1, told);
    }
}
