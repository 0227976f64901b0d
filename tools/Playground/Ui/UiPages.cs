/*
 * Puts the sample screens of the interface on show, one method for each page, with its name and
 * description in the Page attribute. The methods create a fresh screen and pass it to Show, which
 * starts the interface's services in the given world and adds the language switcher. The windows
 * page goes through ShowOverYard instead, which first fills the world with a scene.
 */
using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Ui;

/// <summary>The pages of the interface: the canvas's own abilities, then the kit on sample screens.</summary>
internal static class UiPages
{
    [Page("ui-layout", "Positions, flows, groups, clipping and filled images. Resize the window.")]
    private static void Layout(World world) => Show(world, new LayoutSheet());

    [Page("ui-text", "Wrapping, shrinking, markup and other scripts. The button changes the language.")]
    private static void Text(World world) => Show(world, new TextSheet());

    [Page("ui-sheet", "The colours, the type and the icons.")]
    private static void Sheet(World world) => Show(world, new StyleSheet());

    [Page("ui-windows", "Windows and every control over the blurred hangar. Click, type, drag, press Tab.", Seconds = 1.5f)]
    private static void Windows(World world) => ShowOverYard(world, new WindowsScreen());

    [Page("ui-lists", "Sixty items. Drag, turn the wheel, upgrade, remove.")]
    private static void Lists(World world) => Show(world, new GarageScreen());

    /// <summary>
    /// Adds the ground, one crawler at the origin and a camera, but no interface, so other pages
    /// can use the scene alone.
    /// </summary>
    public static void AddYard(World world)
    {
        world.Add(Samples.Yard());
        world.Add(Samples.Crawler(Samples.Paint(), Vector3.Zero));
        world.Add(Orbit.Camera(new(0, 2.6f, -7), new(0, 0.5f, 0), fieldOfView: 48));
    }

    private static void ShowOverYard(World world, Element screen)
    {
        AddYard(world);
        Show(world, screen);
    }

    /// <summary>
    /// The shared last step of every page here. The screen becomes the single panel of the
    /// interface.
    /// </summary>
    private static void Show(World world, Element screen)
    {
        UiServices.Start(world, screen);
        world.Add(new Languages());
    }
}
