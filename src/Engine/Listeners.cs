namespace Brakmoor.Engine;

/// <summary>Raises the engine's events like callbacks: a listener's exception is logged, and the remaining listeners still run.</summary>
internal static class Listeners
{
    public static void CallEach(this Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Call(static action => action(), listener, listener.Target);
    }

    public static void CallEach<T>(this Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Call(listener, value, listener.Target);
    }

    private static void Call<T>(Action<T> listener, T value, object? source)
    {
        try
        {
            listener(value);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, source);
        }
    }
}
