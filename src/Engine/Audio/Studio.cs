using System.Collections.Concurrent;

namespace Brakmoor.Engine.Audio;

/// <summary>
/// Gives clips their recordings, from a file or from the recipe. It takes one thread and one clip at a time, so that the
/// other cores and the memory stay with the game. What is being played goes before what is only prepared.
/// </summary>
public sealed class Studio(BakedFiles files) : IDisposable
{
    private readonly ConcurrentQueue<AudioClip> _wanted = [], _coming = [];
    private readonly HashSet<AudioClip> _failed = [];
    private readonly SemaphoreSlim _work = new(0);
    private volatile bool _isClosed;

    /// <summary>Begins to work in the background. Until then, orders only pile up.</summary>
    public void Open() => new Thread(Work) { Name = "Sound studio", IsBackground = true, Priority = ThreadPriority.Lowest }.Start();

    /// <summary>Gets a clip ready for later: a short one in memory, a long one in its file.</summary>
    public void Prepare(AudioClip clip) => Order(_coming, clip);

    /// <summary>Gives a clip its recording now, on the caller's thread.</summary>
    public void Record(AudioClip clip) => clip.Recording ??= files.Load(FileOf(clip), clip.Recipe.Make, Recording.Read) ?? Render(clip);

    public void Dispose()
    {
        _isClosed = true;
        _work.Release();
    }

    internal void Hurry(AudioClip clip) => Order(_wanted, clip);

    private static string FileOf(AudioClip clip) => $"Sounds/{clip.Name}";

    private void Order(ConcurrentQueue<AudioClip> queue, AudioClip clip)
    {
        queue.Enqueue(clip);
        _work.Release();
    }

    private void Work()
    {
        for (_work.Wait(); !_isClosed; _work.Wait())
        {
            if (_wanted.TryDequeue(out var clip))
                Attempt(clip, Record);
            else if (_coming.TryDequeue(out clip))
                Attempt(clip, clip.IsLong ? Store : Record);
        }
    }

    private void Attempt(AudioClip clip, Action<AudioClip> job)
    {
        if (_failed.Contains(clip))
            return;

        try
        {
            job(clip);
        }
        catch (Exception exception)
        {
            _failed.Add(clip);
            EngineLog.Exception(exception, FileOf(clip));
        }
    }

    private void Store(AudioClip clip)
    {
        if (clip.Recording == null && !files.Has(FileOf(clip), clip.Recipe.Make))
            Render(clip);
    }

    private Recording Render(AudioClip clip)
    {
        var recording = clip.Render();
        files.Save(FileOf(clip), clip.Recipe.Make, recording.Write);
        return recording;
    }
}
