using System.Collections.Concurrent;

namespace Brakmoor.Engine.Graphics;

/// <summary>An object on the graphics card. Disposed or abandoned, on whichever thread, it is freed before the next picture.</summary>
internal sealed class GpuHandle : IDisposable
{
    private static readonly ConcurrentQueue<(Action<uint> Release, uint Id, int Window)> Abandoned = [];
    private static int _closedWindows;

    private readonly Action<uint> _release;
    private readonly int _window = _closedWindows;

    public GpuHandle(uint id, Action<uint> release)
    {
        (Id, _release) = (id, release);
        Count++;
    }

    ~GpuHandle() => Dispose();

    /// <summary>How many objects the card holds, those that wait to be freed included.</summary>
    public static int Count { get; private set; }

    public uint Id { get; private set; }

    /// <summary>False once it is disposed or its window has closed; what it held must then be sent anew.</summary>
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

    /// <summary>A window has closed and taken all objects with it.</summary>
    public static void ForgetAll() => (_closedWindows, Count) = (_closedWindows + 1, 0);

    public void Dispose()
    {
        if (IsValid)
            Abandoned.Enqueue((_release, Id, _window));
        Id = 0;
    }
}
