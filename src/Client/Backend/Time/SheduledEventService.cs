using System.Collections;

namespace Brakmoor.Client.Backend;

/// <summary>Queues events until the handler of their type is registered: a level gained in a battle waits for the menu.</summary>
public sealed class SheduledEventService
{
    private readonly Dictionary<Type, IList> _SheduledEvents = [];
    private readonly Dictionary<Type, object> _ActiveHandlers = [];

    public void ScheduleEvent<T>(T eventData)
    {
        if (_ActiveHandlers.GetValueOrDefault(typeof(T)) is IScheduledEventHandler<T> handler)
        {
            handler.HandleEvents([eventData]);
            return;
        }

        if (!_SheduledEvents.TryGetValue(typeof(T), out var waiting))
            _SheduledEvents[typeof(T)] = waiting = new List<T>();

        waiting.Add(eventData);
    }

    /// <summary>Registers the handler and passes it the queued events.</summary>
    public void RegisterHandler<T>(IScheduledEventHandler<T> handler)
    {
        if (IsRegistered(handler))
            return;

        if (!_ActiveHandlers.TryAdd(typeof(T), handler))
            throw new InvalidOperationException("Not allowed to register 2 handlers simultaneously. Are you missing unregister?");

        if (_SheduledEvents.Remove(typeof(T), out var waiting))
            handler.HandleEvents((List<T>)waiting);
    }

    public void UnregisterHandler<T>(IScheduledEventHandler<T> handler)
    {
        if (IsRegistered(handler))
            _ActiveHandlers.Remove(typeof(T));
    }

    private bool IsRegistered<T>(IScheduledEventHandler<T> handler) => _ActiveHandlers.GetValueOrDefault(typeof(T)) == handler;
}
