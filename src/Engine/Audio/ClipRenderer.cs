using System.Collections.Concurrent;

namespace Brakmoor.Engine.Audio;

/// <summary>
/// Renders clips from their recipes, or loads them from the cache. One thread handles the short clips and one the long,
/// so that a shot never waits for a piece of music and the other cores are left to the game.
/// </summary>
public sealed class ClipRenderer(BakedFiles files) : IDisposable
{
    private readonly Desk _short = new(), _long = new();

    /// <summary>Starts the background threads. Until then, requests are only queued.</summary>
    public void Open()
    {
        foreach (var desk in (Desk[])[_short, _long])
            new Thread(() => Work(desk)) { Name = "Sound renderer", IsBackground = true, Priority = ThreadPriority.Lowest }.Start();
    }

    /// <summary>Prepares a clip for later: a short one in memory, a long one in its cache file.</summary>
    public void Prepare(AudioClip clip) => DeskFor(clip).Add(clip, isWanted: false);

    /// <summary>Renders or loads a clip now, on the caller's thread.</summary>
    public void Record(AudioClip clip) => clip.Recording ??= files.Load(FileOf(clip), clip.Recipe.Make, Recording.Read) ?? Render(clip);

    public void Dispose()
    {
        _short.Close();
        _long.Close();
    }

    internal void Hurry(AudioClip clip) => DeskFor(clip).Add(clip, isWanted: true);

    private static string FileOf(AudioClip clip) => $"Sounds/{clip.Name}";

    private Desk DeskFor(AudioClip clip) => clip.IsLong ? _long : _short;

    private void Work(Desk desk)
    {
        HashSet<AudioClip> failed = [];
        while (desk.WaitForOrder() is var (clip, isWanted))
        {
            if (!failed.Contains(clip) && !Attempt(clip, clip.IsLong && !isWanted ? Store : Record))
                failed.Add(clip);
        }
    }

    private static bool Attempt(AudioClip clip, Action<AudioClip> job)
    {
        try
        {
            job(clip);
            return true;
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, FileOf(clip));
            return false;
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

    /// <summary>The request queue of one thread. Clips that are playing go before those that are only being prepared.</summary>
    private sealed class Desk
    {
        private readonly ConcurrentQueue<AudioClip> _wanted = [], _coming = [];
        private readonly SemaphoreSlim _orders = new(0);
        private volatile bool _isClosed;

        public void Add(AudioClip clip, bool isWanted)
        {
            (isWanted ? _wanted : _coming).Enqueue(clip);
            _orders.Release();
        }

        public void Close()
        {
            _isClosed = true;
            _orders.Release();
        }

        /// <summary>Returns null once the queue is closed.</summary>
        public (AudioClip Clip, bool IsWanted)? WaitForOrder()
        {
            _orders.Wait();
            if (_isClosed)
                return null;

            if (_wanted.TryDequeue(out var clip))
                return (clip, true);

            return _coming.TryDequeue(out clip) ? (clip, false) : null;
        }
    }
}
