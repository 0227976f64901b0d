using System.Runtime.InteropServices;
using Brakmoor.Client.Core;
using Brakmoor.Engine.Audio;
using Brakmoor.Engine.Audio.Synthesis;
using Brakmoor.Engine.Rendering;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Audio;

/// <summary>
/// Records the first battle without a sound device, so that a busy machine leaves no holes. The file has plain samples, 32-bit floats
/// in stereo.
/// </summary>
internal static class FirstBattleRecording
{
    private const int FrameRate = 30;

    /// <summary>How long each frame waits for sounds that are being rendered (ms).</summary>
    private const int TimeForRendering = 3;

    [ConsoleRun("record-first-battle", "FILE")]
    private static int Run(string[] arguments)
    {
        if (arguments is not [var path])
            return ConsoleRun.WrongArguments;

        using var file = File.Create(path);
        using var renderer = new ClipRenderer(BakeCache.Shared.Files);
        using var game = new RunningGame { IsNewPlayer = true, FrameLength = FrameLengths.Even(FrameRate) };
        var mixer = new Mixer();
        game.Start().World.Audio.Connect(mixer, renderer);
        renderer.Open();
        game.RunTo(SceneType.Tutorial1);

        var samples = new Vector2[Signal.Rate / FrameRate];
        int step = -1;
        var player = new BattleTutorialPlayer(game);
        player.AfterFrame = () =>
        {
            if (player.Step != step)
            {
                step = player.Step;
                Console.WriteLine($"{(float)file.Position / sizeof(float) / 2 / Signal.Rate,6:0.0} s: step {step}");
            }

            Thread.Sleep(TimeForRendering);
            mixer.Mix(samples);
            file.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
        };
        player.PlayFirstBattle();
        return game.ReportErrors();
    }
}
