using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Brakmoor.Engine.Audio;
using Brakmoor.Engine.Audio.Synthesis;
using Brakmoor.Engine.Rendering;
using Raylib_cs;

namespace Brakmoor.Engine.Platform;

/// <summary>
/// The system's audio device. It is opened and closed on its own thread, since both can be slow. If there is no device,
/// that is logged and the world stays silent. There is one per process.
/// </summary>
internal sealed unsafe class AudioOutput : IDisposable
{
    /// <summary>The sound library's gain for a stream that is panned to the middle.</summary>
    private const float MiddleGain = 0.6875f;

    /// <summary>How long a fade takes to pass through the device's buffer.</summary>
    private static readonly TimeSpan FadeTime = TimeSpan.FromSeconds(0.12);

    private static readonly TimeSpan LongestClosing = TimeSpan.FromSeconds(1);

    // Static, because the device's callback has no user data.
    private static Mixer? _mixer;

    private readonly AudioWorld _audio;
    private readonly Thread _thread;
    private readonly ManualResetEventSlim _closing = new();
    private volatile Mixer? _opened;
    private ClipRenderer? _renderer;

    public AudioOutput(AudioWorld audio)
    {
        _audio = audio;
        AskForLongerBuffer();
        _thread = new Thread(Run) { Name = "Speakers", IsBackground = true };
        _thread.Start();
    }

    /// <summary>Fades the sound out and in around something that pauses all threads. It would otherwise break off with a click.</summary>
    public static void Interrupt(Action pause)
    {
        if (_mixer is not { } mixer)
        {
            pause();
            return;
        }

        mixer.IsHushed = true;
        Thread.Sleep(FadeTime);
        pause();
        mixer.IsHushed = false;
    }

    /// <summary>Connects the world in the first frame in which the device is open.</summary>
    public void Step()
    {
        if (_renderer != null || _opened is not { } mixer)
            return;

        _renderer = new ClipRenderer(BakeCache.Shared.Files);
        _audio.Connect(mixer, _renderer);
        _renderer.Open();
    }

    public void Dispose()
    {
        _renderer?.Dispose();
        _closing.Set();
        _thread.Join(LongestClosing);
    }

    private void Run()
    {
        HushAlsa();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            EngineLog.Warning("There is no sound device: the game stays silent.");
            return;
        }

        var stream = Raylib.LoadAudioStream(Signal.Rate, sampleSize: 32, channels: 2);
        _opened = _mixer = new Mixer();
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.SetAudioStreamVolume(stream, 1 / MiddleGain);
        Raylib.PlayAudioStream(stream);

        _closing.Wait();
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>
    /// Linux sound servers default to a 19 ms buffer, which crackles whenever garbage collection or load stalls the mixer. They read
    /// another length from an environment variable; a value that the player has set is kept.
    /// </summary>
    private static void AskForLongerBuffer()
    {
        nint set = NativeCalls.Find("libc.so.6", "setenv");
        if (set == 0)
            return;

        fixed (byte* name = "PULSE_LATENCY_MSEC"u8, milliseconds = "60"u8)
            ((delegate* unmanaged[Cdecl]<byte*, byte*, int, int>)set)(name, milliseconds, 0);
    }

    /// <summary>Linux's sound library would print a screenful about every card that it does not find.</summary>
    private static void HushAlsa()
    {
        if (NativeCalls.Find("libasound.so.2", "snd_lib_error_set_handler") is not 0 and var set)
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* output, uint count) => _mixer?.Mix(new Span<Vector2>(output, (int)count));
}
