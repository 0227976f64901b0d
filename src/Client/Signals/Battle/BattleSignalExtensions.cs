namespace Signals.Gameplay;

/// <summary>Subscriptions that take several of a battle's signals.</summary>
public static class BattleSignalExtensions
{
    /// <summary>Calls back with true when a fight begins, and with false when it has ended in any way.</summary>
    public static void SubscribeToFights(this SignalBus signalBus, Action<bool> onChanged, object identifier)
    {
        signalBus.Subscribe<GameStartedSignal>(_ => onChanged(true), identifier);
        signalBus.Subscribe<BattleFinishedSignal>(_ => onChanged(false), identifier);
        signalBus.Subscribe<SceneLoadEndSignal>(_ => onChanged(false), identifier);
    }
}
