using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Brakmoor.Engine.Audio;
using Brakmoor.Engine.Audio.Synthesis;
using Brakmoor.Engine.Rendering;
using Raylib_cs;

namespace Brakmoor.Engine.Platform;

/// <summary>
/// The system's audio device. It is opened and closed on its own thread, since both can be slow. While there is no device, the world
/// is silent and the thread looks for one. There is one output per process.
/// </summary>
internal sealed unsafe class AudioOutput : IDisposable
{
    /// <summary>How many samples are mixed at once for a sound server: 10 ms.</summary>
    private const int BlockLength = Signal.Rate / 100;

    /// <summary>The sound library's gain for a stream that is panned to the middle.</summary>
    private const float MiddleGain = 0.6875f;

    /// <summary>How long a fade takes to pass through the device's buffer.</summary>
    private static readonly TimeSpan FadeTime = TimeSpan.FromSeconds(0.12);

    private static readonly TimeSpan LongestClosing = TimeSpan.FromSeconds(1);

    /// <summary>A device that has not asked for samples for this long is gone. It is also how often a new one is looked for.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(3);

    // Static, because the device's callback has no user data.
    private static Mixer _mixer = new();
    private static long _lastFill;

    private readonly AudioWorld _audio;
    private readonly Thread _thread;
    private readonly ManualResetEventSlim _closing = new();
    private volatile bool _isNewlyOpen;
    private ClipRenderer? _renderer;

    public AudioOutput(AudioWorld audio)
    {
        _audio = audio;
        _mixer = new Mixer();
        _thread = new Thread(Run) { Name = "Speakers", IsBackground = true };
        _thread.Start();
    }

    private static bool IsPlaying => Stopwatch.GetElapsedTime(Volatile.Read(ref _lastFill)) < LongestSilence;

    /// <summary>
    /// Fades the sound out before something that pauses all threads. It would otherwise break off with a click. Only new sounds are heard
    /// afterwards: those of the old scene would return for a moment, and then fade out a second time.
    /// </summary>
    public static void Interrupt(Action pause)
    {
        if (!IsPlaying)
        {
            pause();
            return;
        }

        _mixer.IsHushed = true;
        Thread.Sleep(FadeTime);
        pause();
        _mixer.IsHushed = false;
    }

    /// <summary>Connects the world in the first frame in which a device is open, and goes on with its sounds when another one is.</summary>
    public void Step()
    {
        if (!_isNewlyOpen)
            return;

        _isNewlyOpen = false;
        if (_renderer != null)
        {
            _audio.Resume();
            return;
        }

        _renderer = new ClipRenderer(BakeCache.Shared.Files);
        _audio.Connect(_mixer, _renderer);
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
        bool isMissed = false;
        while (!_closing.IsSet)
        {
            if (PlayThroughServer() || PlayThroughLibrary())
                isMissed = false;
            if (!isMissed && !_closing.IsSet)
                EngineLog.Warning("There is no sound device: the game is silent until it finds one.");
            isMissed = true;
            _closing.Wait(LongestSilence);
        }
    }

    /// <summary>Plays until the game closes or the server is gone. Returns false if there is none.</summary>
    private bool PlayThroughServer()
    {
        using var server = SoundServer.TryConnect();
        if (server == null)
            return false;

        _isNewlyOpen = true;
        var block = new Vector2[BlockLength];
        do
        {
            Fill(block);
        }
        while (!_closing.IsSet && server.TryPlay(block));
        return true;
    }

    /// <summary>Plays until the game closes or the device is gone. Returns false if there is none.</summary>
    private bool PlayThroughLibrary()
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return false;

        var stream = Raylib.LoadAudioStream(Signal.Rate, sampleSize: 32, channels: 2);
        Volatile.Write(ref _lastFill, Stopwatch.GetTimestamp());
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.SetAudioStreamVolume(stream, 1 / MiddleGain);
        Raylib.PlayAudioStream(stream);
        _isNewlyOpen = true;

        while (IsPlaying && !_closing.Wait(LongestSilence))
        {
        }
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        return true;
    }

    private static void Fill(Span<Vector2> output)
    {
        Volatile.Write(ref _lastFill, Stopwatch.GetTimestamp());
        _mixer.Mix(output);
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
    private static void Fill(void* output, uint count) => Fill(new Span<Vector2>(output, (int)count));
}
