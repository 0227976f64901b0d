using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using MorvelLib.SharedLogicBase;

namespace Brakmoor.Client.Tests;

/// <summary>A test of a new player's services, with no scene around them. It fails if it leaves an error in the log.</summary>
public abstract class PlayerTest : IDisposable
{
    protected PlayerTest()
    {
        var initializer = new ServicesOnly();
        Game.Start(initializer).RunUntil(() => initializer.Complete && Game.World.Find<LoadingScreen>() == null);
        Game.Get<NotificationService>().SilentMode = true;
    }

    protected RunningGame Game { get; } = new();

    protected ISharedLogic Rules => Game.Get<ISharedLogic>();

    public virtual void Dispose()
    {
        Game.Dispose();
        Assert.Empty(Game.Log.TakeErrors());
    }

    /// <summary>Adds every such signal from now on to the list.</summary>
    protected List<object> Listen<TSignal>(List<object>? heard = null) where TSignal : notnull
    {
        heard ??= [];
        Game.Get<SignalBus>().Subscribe<TSignal>(signal => heard.Add(signal), heard);
        return heard;
    }

    private sealed class ServicesOnly : InitializerBase
    {
        protected override List<Task> ServicesInitializationTasks => InitializationParameters.BackendWithServices;
    }
}
