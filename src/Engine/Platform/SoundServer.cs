using System.Runtime.InteropServices;
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Engine.Platform;

/// <summary>
/// A connection to the sound server of a Linux desktop. The sound library can play there as well, but hangs when the server ends.
/// </summary>
internal sealed unsafe class SoundServer : IDisposable
{
    private const string Library = "libpulse-simple.so.0";
    private const int Playback = 1, FloatSamples = 5;
    private const uint Default = uint.MaxValue;

    /// <summary>Servers default to 19 ms, which crackles whenever garbage collection or load stalls the mixer.</summary>
    private const float BufferSeconds = 0.06f;

    private static readonly delegate* unmanaged[Cdecl]<nint, byte*, int, nint, byte*, Format*, nint, Buffer*, nint, nint> Open =
        (delegate* unmanaged[Cdecl]<nint, byte*, int, nint, byte*, Format*, nint, Buffer*, nint, nint>)NativeCalls.Find(Library, "pa_simple_new");

    private static readonly delegate* unmanaged[Cdecl]<nint, void*, nuint, nint, int> Write =
        (delegate* unmanaged[Cdecl]<nint, void*, nuint, nint, int>)NativeCalls.Find(Library, "pa_simple_write");

    private static readonly delegate* unmanaged[Cdecl]<nint, void> Close =
        (delegate* unmanaged[Cdecl]<nint, void>)NativeCalls.Find(Library, "pa_simple_free");

    private readonly nint _connection;

    private SoundServer(nint connection) => _connection = connection;

    /// <summary>Returns null if there is no server.</summary>
    public static SoundServer? TryConnect()
    {
        if (Open == null)
            return null;

        var format = new Format { Samples = FloatSamples, Rate = Signal.Rate, Channels = 2 };
        var buffer = new Buffer
        {
            MaxLength = Default, Length = (uint)(Signal.Rate * BufferSeconds) * (uint)sizeof(Vector2), Prefill = Default, MinRequest = Default,
        };
        fixed (byte* name = "Brakmoor"u8)
            return Open(0, name, Playback, 0, name, &format, 0, &buffer, 0) is not 0 and var connection ? new SoundServer(connection) : null;
    }

    /// <summary>Waits until the samples fit into the buffer. Returns false if the server or its device is gone.</summary>
    public bool TryPlay(Span<Vector2> samples)
    {
        fixed (Vector2* first = samples)
            return Write(_connection, first, (nuint)(samples.Length * sizeof(Vector2)), 0) >= 0;
    }

    public void Dispose() => Close(_connection);

    [StructLayout(LayoutKind.Sequential)]
    private struct Format
    {
        public int Samples;
        public uint Rate;
        public byte Channels;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Buffer
    {
        public uint MaxLength, Length, Prefill, MinRequest, Fragment;
    }
}
