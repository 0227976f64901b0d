namespace Brakmoor.Client.Backend;

/// <summary>Receives the events of one type from the <see cref="SheduledEventService"/>.</summary>
public interface IScheduledEventHandler<in T>
{
    /// <param name="data">In the order in which they were scheduled.</param>
    void HandleEvents(IEnumerable<T> data);
}
