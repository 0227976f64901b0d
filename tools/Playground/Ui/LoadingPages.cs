/*
 * Shows the loading screen in two states that otherwise pass quickly or need a real failure. Both
 * pages start the UI services before they show the screen.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Core;

namespace Brakmoor.Playground.Ui;

/// <summary>The loading screen, held still.</summary>
internal static class LoadingPages
{
    [Page("loading", "The loading screen, two thirds of the way.")]
    private static void Loading(World world)
    {
        UiServices.Start(world, new Element());
        // Follow returns a callback, called here once for the single expected task; no further
        // call comes, so the progress rests there.
        LoadingScreen.Show(world).Follow(taskCount: 1, upTo: 0.66f)(new GraphicsInitializationTask());
    }

    [Page("loading-failure", "What a player sees when a scene cannot be loaded.")]
    private static void Failure(World world)
    {
        UiServices.Start(world, new Element());
        var wayOut = new WayOut(LoadingText.ToHangar, LoadingScreen.Hide);
        LoadingScreen.Show(world).ShowFailure(LoadingText.SceneFailed, null, new MissingResourceException("Scenes/Forest"), wayOut);
    }
}
