using Brakmoor.Client.App;

namespace Brakmoor.Client.Tests.App;

public sealed class StartUpTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_first_start_reaches_the_hangar_without_an_error()
    {
        _game.Start().RunTo(SceneType.Menu).Close();

        Assert.Empty(_game.Log.TakeErrors());
    }
}
