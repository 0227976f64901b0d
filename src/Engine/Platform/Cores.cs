using System.Collections.Concurrent;
using System.Threading.Tasks;

namespace Brakmoor.Engine.Platform;

/// <summary>Spreads loops over the processor's cores.</summary>
public static class Cores
{
    private static readonly Lazy<SpareThreads> Spare = new(() => new SpareThreads());

    /// <summary>Runs the body for each index in parallel, and returns when all are done.</summary>
    public static void For(int count, Action<int> body) =>
        Parallel.For(0, count, new ParallelOptions { TaskScheduler = TaskScheduler.Current }, body);

    /// <summary>
    /// Runs long work on the calling thread. Its loops take at most half the cores, and none of the thread pool,
    /// which requests and pictures need meanwhile.
    /// </summary>
    public static void UseSparingly(Action work)
    {
        var task = new Task(work);
        task.RunSynchronously(Spare.Value);
        task.GetAwaiter().GetResult();
    }

    private sealed class SpareThreads : TaskScheduler
    {
        private readonly BlockingCollection<Task> _tasks = [];

        public SpareThreads()
        {
            // The thread that starts a loop takes part in it.
            for (int started = 1; started < MaximumConcurrencyLevel; started++)
                new Thread(Work) { IsBackground = true, Name = nameof(SpareThreads) }.Start();
        }

        public override int MaximumConcurrencyLevel => Math.Max(2, Environment.ProcessorCount / 2);

        protected override void QueueTask(Task task) => _tasks.Add(task);

        protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => TryExecuteTask(task);

        protected override IEnumerable<Task> GetScheduledTasks() => _tasks;

        private void Work()
        {
            foreach (var task in _tasks.GetConsumingEnumerable())
                TryExecuteTask(task);
        }
    }
}
