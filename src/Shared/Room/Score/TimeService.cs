using GameServerCommon.Signals;

namespace TarvexPlugin.Services;

/// <summary>The time of an ordinary match: it runs from the game's start.</summary>
public sealed class TimeService : TimeServiceBase
{
    public override void Initialize()
    {
        base.Initialize();
        _SignalBus.Subscribe<StateChangedSignal<GameState>>(_ => StartGameTime(), this);
    }
}
