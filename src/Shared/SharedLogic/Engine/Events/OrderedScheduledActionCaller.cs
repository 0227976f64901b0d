namespace MorvelLib.SharedLogicBase;

/// <summary>Runs deliveries first in, first out; any left after an exception or the limit wait for the next run.</summary>
public sealed class OrderedScheduledActionCaller : IOrderedScheduledActionCaller
{
    // Subscribers that keep scheduling each other must not freeze the game.
    private const int _MaxActionsCount = 100_000;

    private readonly Queue<Action> _ActionQueue = new();

    public void Schedule(Action? action)
    {
        if (action is not null)
            _ActionQueue.Enqueue(action);
    }

    public void Execute()
    {
        for (int count = 0; count < _MaxActionsCount && _ActionQueue.TryDequeue(out var action); count++)
            action();
    }
}
