namespace Brakmoor.Client.Tests.Backend;

/// <summary>A test of a game that has joined services outside it, which follow the game's clock.</summary>
public abstract class JoinedServicesTest : BackendTest
{
    private readonly FollowingTime _serverTime = new();

    protected JoinedServicesTest()
    {
        Services = new RunningServices(_serverTime, new ExperiencedPlayers()).Start();
        Game.Launch = new LaunchOptions { Server = Services.Address };
    }

    protected RunningServices Services { get; }

    public override void Dispose()
    {
        base.Dispose();
        Services.Dispose();
        Assert.Empty(Services.Errors);
    }

    protected override void Start() => Launch().RunTo(SceneType.Menu);

    /// <summary>Starts the game without waiting for the hangar.</summary>
    protected RunningGame Launch()
    {
        _serverTime.Source = Game.Start().Time;
        return Game;
    }

    private sealed class FollowingTime : TimeProvider
    {
        public TimeProvider Source { get; set; } = System;

        public override DateTimeOffset GetUtcNow() => Source.GetUtcNow();
    }
}
