namespace Brakmoor.Engine.Resources;

/// <summary>A load that ends in a later frame, on the main thread. A routine may yield it.</summary>
public sealed class Loading<T> : Wait where T : class
{
    private Action<T?>? _whenDone;

    public bool IsDone { get; private set; }

    /// <summary>Null until the load is done, and null if it failed.</summary>
    public T? Result { get; private set; }

    /// <summary>Calls back once when it is done; at once if it already is.</summary>
    public void WhenDone(Action<T?> callback)
    {
        if (IsDone)
            callback(Result);
        else
            _whenDone += callback;
    }

    internal override bool IsOverAfter(double passed, double reallyPassed) => IsDone;

    internal void Finish(T? result)
    {
        Result = result;
        IsDone = true;
        _whenDone.CallEach(result);
        _whenDone = null;
    }
}
