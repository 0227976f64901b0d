using Brakmoor.Client.Ui.Framework;
using Brakmoor.Testing;
using QV.UI;

namespace Brakmoor.Playground.Ui;

/// <summary>Takes pictures of the menu once its animations have finished and its item pictures have arrived, and prints the texts that are cut off.</summary>
/// <param name="languages">To take each picture in several languages: "en,de,ru". The first is the game's own.</param>
internal sealed class MenuCamera(RunningGame game, string folder, string languages = "")
{
    /// <summary>Backdrops are painted on other threads, which need real time.</summary>
    private static readonly TimeSpan PaintingTime = TimeSpan.FromSeconds(1.5);

    public void Take(string name)
    {
        // Into the corner, where it highlights nothing.
        game.World.Input.Feed.MoveMouse(Vector2.Zero);
        game.RunFor(1);
        Thread.Sleep(PaintingTime);
        while (!game.Get<ItemPreviewService>().IsIdle)
            game.Step();

        game.RunFor(1);
        Directory.CreateDirectory(folder);
        if (!languages.Contains(','))
        {
            TakeOne(name);
            return;
        }

        var localization = game.Get<ILocalization>();
        string usualLocale = localization.CurrentLocale;
        foreach (string language in languages.Split(','))
        {
            localization.CurrentLocale = localization.Languages.First(locale => locale.StartsWith(language, StringComparison.Ordinal));
            ShowTextsAnew();
            game.Step(2);
            TakeOne($"{name}-{language}");
        }

        localization.CurrentLocale = usualLocale;
        ShowTextsAnew();
    }

    /// <summary>Some texts choose their size and lines as they appear, since players never change the language meanwhile.</summary>
    private void ShowTextsAnew()
    {
        foreach (var text in game.World.FindAll<Text>().ToList())
        {
            text.IsActive = false;
            text.IsActive = true;
        }
    }

    private void TakeOne(string name)
    {
        game.TakePicture(System.IO.Path.Combine(folder, $"{name}.png"));
        foreach (var text in game.World.FindAll<Text>().Where(text => text.IsCut))
            Console.WriteLine($"{name}: cut off: {text.Value}");
    }
}
