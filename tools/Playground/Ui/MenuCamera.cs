using Brakmoor.Engine.Audio.Synthesis;
using Brakmoor.Testing;
using QV.UI;

namespace Brakmoor.Playground.Ui;

/// <summary>Takes pictures of the menu once its animations have finished and its item pictures have arrived, and prints the texts that are cut off.</summary>
internal sealed class MenuCamera(RunningGame game, string folder)
{
    /// <summary>Backdrops are painted on other threads, which need real time.</summary>
    private static readonly TimeSpan PaintingTime = TimeSpan.FromSeconds(1.5);

    public void Take(string name)
    {
        game.RunFor(1);
        Thread.Sleep(PaintingTime);
        while (!game.Get<ItemPreviewService>().IsIdle)
            game.Step();

        game.RunFor(1);
        Directory.CreateDirectory(folder);
        game.TakePicture(System.IO.Path.Combine(folder, $"{name}.png"));
        foreach (var text in game.World.FindAll<Text>().Where(text => text.IsCut))
            Console.WriteLine($"{name}: cut off: {text.Value}");
    }
}
