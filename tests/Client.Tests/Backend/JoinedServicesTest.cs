namespace Brakmoor.Client.Tests.Backend;

/// <summary>A test of a game that has joined services outside it, which follow the game's clock.</summary>
public abstract class JoinedServicesTest : BackendTest
{
    protected JoinedServicesTest() => Services = Game.JoinNewServices();

    protected RunningServices Services { get; }

    public override void Dispose()
    {
        base.Dispose();
        Services.Dispose();
        Assert.Empty(Services.Errors);
    }
}
