namespace Brakmoor.Client.Analytics;

/// <summary>Frame rate, memory and ping over a stretch of time in the menu or a battle. The default value is no window.</summary>
internal struct PerfWindow(string context, int levelCount)
{
    private const float SpikeSec = 0.1f;

    public readonly string? Context = context;
    public readonly int LevelCount = levelCount;
    public float Time;
    public int Frames, Spikes;
    public float MinFps = float.MaxValue;
    public Samples MemoryMb, PingMs;

    private float BucketTime;
    private int BucketFrames;

    public readonly float AverageFps => Frames / Time;

    /// <summary>Returns true once a second, when memory and ping are due to be sampled.</summary>
    public bool AddFrame(float seconds)
    {
        Frames++;
        Time += seconds;
        if (seconds > SpikeSec)
            Spikes++;

        BucketFrames++;
        BucketTime += seconds;
        if (BucketTime < 1)
            return false;

        MinFps = Math.Min(MinFps, BucketFrames / BucketTime);
        BucketFrames = 0;
        BucketTime = 0;
        return true;
    }

    /// <summary>The average and the max are -1 while there are no samples.</summary>
    internal struct Samples
    {
        private long _sum, _max;
        private int _count;

        public readonly long Average => _count == 0 ? -1 : _sum / _count;

        public readonly long Max => _count == 0 ? -1 : _max;

        public void Add(long value)
        {
            _sum += value;
            _max = Math.Max(_max, value);
            _count++;
        }
    }
}
