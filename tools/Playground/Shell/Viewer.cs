/*
 * Opens pages one at a time in a single world, either in a window that the user pages through or
 * for a series of screenshots. Both ways create the world with a blank scene template, and then
 * open each page by loading that scene, resetting what an earlier page may have left, and filling
 * it. Both return an exit code: 0 for success, 1 if no window could be opened or, for pictures, if
 * an error was logged.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Render;
using EngineDI;
using Brakmoor.Client.Core;

namespace Brakmoor.Playground;

/// <summary>Shows pages in a window, interactively or for screenshots.</summary>
public static class Viewer
{
    private const float FrameLength = 1 / 60f;
    private const string EmptyScene = "Page";

    /// <summary>The pages that are to be seen, until the window is closed.</summary>
    public static int Show(Page? first)
    {
        var world = CreateWorld();
        using var window = Window.Open(world, "Brakmoor playground", 1280, 720);
        if (window == null)
            return 1;

        var pages = Page.All.ToList();
        Page? shown = null, wanted = first ?? pages[0];
        while (window.IsOpen)
        {
            // A page is changed only here, between frames. A choice made in the bar during a frame
            // just sets the wanted page, so the scene is not replaced while it is still being
            // updated.
            if (wanted != shown)
            {
                Open(world, shown = wanted);
                PageBar.AddTo(world, shown, chosen => wanted = chosen);
            }

            window.Frame();
            // One page back is written as Count - 1 forward, which keeps the index from going
            // negative: with 10 pages, Page Up on index 0 gives (0 + 9) % 10 = 9.
            int step = world.Input.WasPressed(Key.PageDown) ? 1 : world.Input.WasPressed(Key.PageUp) ? pages.Count - 1 : 0;
            wanted = pages[(pages.IndexOf(wanted) + step) % pages.Count];
        }
        return 0;
    }

    /// <summary>Saves a screenshot of each named page, or of all. Fails if a page logs an error.</summary>
    public static int TakePictures(string folder, string[] names)
    {
        int errors = 0;
        // Counting starts before the names are checked, so an unknown name makes the run return 1,
        // while the pages that do exist still get their pictures.
        EngineLog.Written += record => errors += record.Severity == Severity.Error ? 1 : 0;
        foreach (string name in names.Where(name => Page.Find(name) == null))
            EngineLog.Error($"There is no page \"{name}\".");

        var world = CreateWorld();
        using var window = Window.Open(world, "Brakmoor playground", 1920, 1080, waitsForDisplay: false);
        if (window == null)
            return 1;

        Directory.CreateDirectory(folder);
        world.Resources.LoadsInBackground = false;
        foreach (var page in Page.All.Where(page => names.Length == 0 || names.Contains(page.Name)))
        {
            Open(world, page);
            // The page's time is simulated without drawing, at 60 steps a second: the usual 0.5
            // seconds are 30 steps. Drawing is on again for the picture.
            window.IsDrawn = false;
            world.Run(page.Seconds, framesPerSecond: 60);
            window.IsDrawn = true;
            window.Frame(FrameLength);
            window.TakePicture(System.IO.Path.Combine(folder, page.Name + ".png"));
            window.Frame(FrameLength);
        }
        return errors == 0 ? 0 : 1;
    }

    private static World CreateWorld()
    {
        var world = GameWorld.Create();
        world.Resources.AddFrom(typeof(Viewer).Assembly);
        // Registers an empty object under the scene's path, so that loading the scene by name
        // yields a blank one.
        world.Resources.AddTemplate(SceneList.Folder + EmptyScene, () => new SceneObject());
        return world;
    }

    private static void Open(World world, Page page)
    {
        world.Scenes.Load(EmptyScene);
        // Objects kept in the lasting scene outlive a load and would show up on the next page. The
        // array is a copy, because destroying a root changes the collection being walked.
        foreach (var survivor in world.Scenes.Lasting.Roots.ToArray())
            survivor.DestroyNow();
        world.Clock.Scale = 1;
        world.Input.CapturesMouse = false;
        // The container has to be open before the page is filled, since pages register and request
        // services in it.
        ContainerHolder.Open(world, TimeProvider.System);
        GraphicsService.Level = 2;
        Console.WriteLine($"{page.Name}: {page.Hint}");
        page.Fill(world);
    }
}
