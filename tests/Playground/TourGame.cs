using System.Globalization;
using Brakmoor.Client.App;
using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>The game for a tour that takes pictures.</summary>
internal static class TourGame
{
    /// <summary>In the hangar, with a window that is drawn only for the pictures.</summary>
    public static RunningGame Start(string width, string height, string language)
    {
        var game = new RunningGame((int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture)));
        game.Start().World.Application.Language = language;
        game.RunTo(SceneType.Menu).Window!.IsDrawn = false;
        return game;
    }
}
