namespace Common.Core.Features.Matchmaker;

/// <summary>Hands the latest value from the matchmaker's reader thread to the main thread.</summary>
public sealed class MatchmakingWrappedProperty<T>(Action<T> onChanged)
{
    private readonly Lock _lock = new();
    private T _value = default!;

    public bool Changed { get; private set; }

    public T Property
    {
        set
        {
            lock (_lock)
            {
                _value = value;
                Changed = true;
            }
        }
    }

    /// <summary>Calls back on this thread if the value has been set since the last call.</summary>
    public void Update()
    {
        T value;
        lock (_lock)
        {
            if (!Changed)
                return;

            Changed = false;
            value = _value;
        }

        onChanged(value);
    }
}
