namespace Brakmoor.Client.Tests;

/// <summary>A test of the whole game, starting in a new player's hangar. It fails if it leaves an error in the log.</summary>
public abstract class WholeGameTest : IDisposable
{
    protected RunningGame Game { get; } = new RunningGame { ChangeTables = TestTables.Put }.Start().RunTo(SceneType.Menu);

    protected UiDriver Player => new(Game.World);

    /// <inheritdoc cref="RunningGame.TextOf"/>
    protected string TextOf(string key, params object[] values) => Game.TextOf(key, values);

    public virtual void Dispose()
    {
        Game.Dispose();
        Assert.Empty(Game.Log.TakeErrors());
    }
}
