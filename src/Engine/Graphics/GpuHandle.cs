using System.Collections.Concurrent;

namespace Brakmoor.Engine.Graphics;

/// <summary>A GPU object. Once disposed or finalised, on any thread, it is freed before the next frame.</summary>
internal sealed class GpuHandle : IDisposable
{
    private static readonly ConcurrentQueue<(Action<uint> Release, uint Id, int Window)> Abandoned = [];
    private static int _closedWindows;

    private readonly Action<uint> _release;
    private readonly int _window = _closedWindows;

    public GpuHandle(uint id, Action<uint> release)
    {
        Id = id;
        _release = release;
        Count++;
    }

    ~GpuHandle() => Dispose();

    /// <summary>The number of live GPU objects, including those waiting to be freed.</summary>
    public static int Count { get; private set; }

    public uint Id { get; private set; }

    /// <summary>False once it is disposed or its window has closed; its data must then be uploaded again.</summary>
    public bool IsValid => Id != 0 && _window == _closedWindows;

    public static void ReleaseAbandoned()
    {
        while (Abandoned.TryDequeue(out var abandoned))
        {
            if (abandoned.Window != _closedWindows)
                continue;

            abandoned.Release(abandoned.Id);
            Count--;
        }
    }

    /// <summary>Call when a window has closed, which frees all its objects.</summary>
    public static void ForgetAll()
    {
        _closedWindows++;
        Count = 0;
    }

    public void Dispose()
    {
        if (IsValid)
            Abandoned.Enqueue((_release, Id, _window));
        Id = 0;
    }
}
