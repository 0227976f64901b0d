using System.Globalization;
using Brakmoor.Client.Core;
using Brakmoor.Client.Features;
using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>The game for a tour that takes pictures.</summary>
internal static class TourGame
{
    private const int HighQuality = 2;

    /// <summary>In the hangar, with a window that is drawn only for the pictures.</summary>
    /// <param name="language">Of several, as in "en,de", the first.</param>
    public static RunningGame Start(string width, string height, string language)
    {
        var game = new RunningGame((int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture)));
        game.Start().World.Application.Language = language.Split(',')[0];
        game.RunTo(SceneType.Menu).Window!.IsDrawn = false;
        return game;
    }

    public static RunningGame StartAtHighQuality(string width, string height, string language)
    {
        var game = Start(width, height, language);
        game.Get<SettingsService>().Settings.GraphicsLevel.SetValue(HighQuality);
        return game;
    }

    /// <summary>Prints the errors that the game has logged, and returns the exit code of the run.</summary>
    public static int ReportErrors(this RunningGame game)
    {
        string[] errors = game.Log.TakeErrors();
        Array.ForEach(errors, Console.Error.WriteLine);
        return errors.Length == 0 ? 0 : 1;
    }
}
