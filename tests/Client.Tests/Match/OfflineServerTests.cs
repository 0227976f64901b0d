using Brakmoor.Client.App;
using Common.Core.Features.BotGeneration;
using Common.Network;
using GameServerCommon.Timer;
using GameServerProtocol;
using MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;

namespace Brakmoor.Client.Tests.Match;

public sealed class OfflineServerTests : WholeGameTest
{
    private readonly WatchedTimers _timers;

    public OfflineServerTests()
    {
        Game.Container.RegisterInstance<ITimerProvider>(_timers = new WatchedTimers(Game.Get<ITimerProvider>()));
        Task[] intoTheRoom =
            [new BotGenerationLoadTask(), PhotonTasks.ExecuteLoad, new ProcessLocalMatchmakingTask(), PhotonTasks.ExecuteRoom];
        intoTheRoom.RunTasksListAsQueue(null, (_, exception) => throw exception);
    }

    [Fact]
    public void The_room_answers_in_the_next_frame()
    {
        Assert.False(TimeSynchronizationService.TimeSynchronized);

        Game.Step();

        Assert.True(TimeSynchronizationService.TimeSynchronized);
    }

    [Fact]
    public void Leaving_ends_every_timer_and_drops_what_was_on_its_way()
    {
        Assert.NotEmpty(_timers.Running);

        Game.Get<IGameServer>().Disconnect();
        Game.Get<IMessageSender>().SendMessage(new FetchTimestamp(), reliable: true);
        Game.RunFor(2);

        Assert.Empty(_timers.Running);
        Assert.False(TimeSynchronizationService.TimeSynchronized);
    }

    [Fact]
    public void Leaving_a_second_time_does_nothing()
    {
        var server = Game.Get<IGameServer>();
        server.Disconnect();
        Assert.Empty(Game.Log.TakeErrors());

        server.Disconnect();

        Assert.Empty(Game.Log.Take());
    }

    private sealed class WatchedTimers(ITimerProvider timers) : ITimerProvider
    {
        public HashSet<object?> Running { get; } = [];

        public object CreateTimer(Action callback, int intervalMs, int dueTimeMs) =>
            Watch(timers.CreateTimer(callback, intervalMs, dueTimeMs));

        public object ScheduledAction(Action callback, int dueTimeMs) => Watch(timers.ScheduledAction(callback, dueTimeMs));

        public void StopTimer(ref object? timer)
        {
            Running.Remove(timer);
            timers.StopTimer(ref timer);
        }

        private object Watch(object timer)
        {
            Running.Add(timer);
            return timer;
        }
    }
}
