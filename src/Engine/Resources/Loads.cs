using System.Threading.Tasks;

namespace Brakmoor.Engine.Resources;

/// <summary>The pending loads. They complete in the order in which they started.</summary>
internal sealed class Loads
{
    private readonly Queue<(Task? Background, Action Finish)> _pending = [];

    public bool UsesThreads { get; set; }

    public ThreadPriority Priority { get; set; } = ThreadPriority.Normal;

    /// <param name="prepare">The part that a heavy load does on another thread.</param>
    /// <param name="deliver">The part for the main thread.</param>
    public Loading<T> Start<TPrepared, T>(Func<TPrepared> prepare, Func<TPrepared, T?> deliver, bool isHeavy) where T : class
    {
        var loading = new Loading<T>();
        var background = isHeavy && UsesThreads ? Task.Factory.StartNew(PrepareAside, TaskCreationOptions.LongRunning) : null;
        _pending.Enqueue((background, () => loading.Finish(Deliver())));
        return loading;

        TPrepared PrepareAside()
        {
            Thread.CurrentThread.Priority = Priority;
            return prepare();
        }

        T? Deliver()
        {
            try
            {
                return deliver(background == null ? prepare() : background.GetAwaiter().GetResult());
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
                return null;
            }
        }
    }

    public void Step()
    {
        for (int left = _pending.Count; left > 0 && _pending.Peek().Background is not { IsCompleted: false }; left--)
            _pending.Dequeue().Finish();
    }
}
