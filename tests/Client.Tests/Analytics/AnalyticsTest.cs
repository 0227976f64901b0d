namespace Brakmoor.Client.Tests.Analytics;

/// <summary>A test of what a game writes to its analytics file. Most events need the game's own services.</summary>
public abstract class AnalyticsTest : IDisposable
{
    protected AnalyticsTest() => Restart();

    protected RunningGame Game { get; } = new() { Launch = new LaunchOptions { IsDeveloper = true } };

    public void Dispose()
    {
        string[] errors = Game.Log.TakeErrors();
        Game.Dispose();
        GC.SuppressFinalize(this);
        Assert.Empty(errors);
    }

    protected void Restart() => Game.Start().RunTo(SceneType.Menu);

    protected List<AnalyticsEntry> Events(string name) => AnalyticsEntry.ReadAll(Game).FindAll(entry => entry.Name == name);

    protected void Fire<T>(T signal) => Game.Get<SignalBus>().FireSignal(signal);
}
