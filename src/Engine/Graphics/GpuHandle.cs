using System.Collections.Concurrent;

namespace Brakmoor.Engine.Graphics;

/// <summary>An object on the graphics card. Disposed or abandoned, on whichever thread, it is freed before the next picture.</summary>
internal sealed class GpuHandle(uint id, Action<uint> release) : IDisposable
{
    private static readonly ConcurrentQueue<(Action<uint> Release, uint Id, int Window)> Abandoned = [];
    private static int _closedWindows;

    private readonly int _window = _closedWindows;

    ~GpuHandle() => Dispose();

    public uint Id { get; private set; } = id;

    /// <summary>False once it is disposed or its window has closed; what it held must then be sent anew.</summary>
    public bool IsValid => Id != 0 && _window == _closedWindows;

    public static void ReleaseAbandoned()
    {
        while (Abandoned.TryDequeue(out var abandoned))
        {
            if (abandoned.Window == _closedWindows)
                abandoned.Release(abandoned.Id);
        }
    }

    /// <summary>A window has closed and taken all objects with it.</summary>
    public static void ForgetAll() => _closedWindows++;

    public void Dispose()
    {
        if (IsValid)
            Abandoned.Enqueue((release, Id, _window));
        Id = 0;
    }
}
