/*
 * Stages the mill battle, the hangar and the bare mill as pages to look around in, and compares
 * one moment of the battle under several settings. The comparisons share ShowSideBySide, which
 * freezes the battle and calls back for each case to switch the level or the look before it draws.
 * The callback changes the world itself, so the cases depend on being drawn one after the other.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Graphics;
using Brakmoor.Playground.Garage;
using Brakmoor.Playground.Maps;

namespace Brakmoor.Playground.Picture;

/// <summary>The pages of whole scenes, and of the same scene under other looks and graphics levels.</summary>
internal static class PlacePages
{
    [Page("mill", "The lumber mill with twelve vehicles. Drag to look around; 1 to 3 choose the level.", Seconds = 5.3f)]
    private static void Mill(World world) => MillBattle.Stage(world);

    [Page("hangar", "The hangar with its mirrored floor. Drag to look around; 1 to 3 choose the level.")]
    private static void Hangar(World world)
    {
        world.Add(world.Resources.Create(HangarRoom.Path)!);
        world.Add(Orbit.Camera(new(-1.6f, 1.35f, -9.3f), new(0.25f, 1.28f, 0), fieldOfView: 41));
        var showroom = new Showroom();
        showroom.Show(showroom.OutfitOf("vehicle_highlander"), Vector3.Zero, heading: 214);
    }

    [Page("halo", "The sun's halo at the mill. Drag to turn away from it, or to put a building in its way.", Seconds = 2)]
    private static void Halo(World world)
    {
        MapStage.AddTo(world);
        world.Add(Orbit.Camera(new(-10, 5.5f, 2), new(2, 3.5f, -2)));
    }

    [Page("levels", "One frame at graphics levels 0, 1 and 2, from the top down.", Seconds = 0)]
    private static void Levels(World world) => ShowSideBySide(world, columns: 1, [0, 1, 2], level =>
    {
        // The level is set before the scale is read, so that the picture gets the size belonging
        // to that level.
        GraphicsService.Level = level;
        return world.Stage.Quality.Scale;
    });

    [Page("looks", "One frame under the look of each map.", Seconds = 0)]
    private static void MapLooks(World world)
    {
        SceneLook[] looks = [Looks.LumberMill, Looks.GhostTown, Looks.Carrier, Looks.Snowstorm, Looks.Forest, new()];
        ShowSideBySide(world, columns: 2, looks, look =>
        {
            // The old light has to be gone at once: the next drawing follows in the same call, and
            // would otherwise have both looks in it.
            world.Stage.Light!.SceneObject.DestroyNow();
            world.Add(look.Create());
            return 1;
        });
    }

    /// <param name="choose">Switches to a case, and returns its render scale.</param>
    private static void ShowSideBySide<T>(World world, int columns, T[] cases, Func<T, float> choose)
    {
        var camera = MillBattle.Stage(world);
        // Gives smoke, dust and rocket time to develop. The world isn't run again between the
        // cases, so they show the same moment.
        world.Run(1.3f);
        // From here on the camera draws only when Draw is called.
        camera.IsEnabled = false;
        camera.FieldOfView = 22 * columns;

        // Whole-number division: six cases in two columns give three rows of 960 by 360. The
        // number of cases must be a multiple of the columns, or the last row would start below the
        // canvas.
        int rows = cases.Length / columns, width = 1920 / columns, height = 1080 / rows;
        var canvas = world.Add(new Canvas());
        foreach (var (i, each) in cases.Index())
        {
            float scale = choose(each);
            // Each picture keeps showing its own target, so a target can't be reused for the next
            // case. A scale of 0.5 draws half the width and height, stretched to the same box.
            camera.Target = new RenderTarget((int)(width * scale), (int)(height * scale));
            camera.Draw();
            var picture = canvas.SceneObject.AddChild(new RawImage(camera.Target.Texture));
            picture.Box.Left = i % columns * width;
            picture.Box.Top = i / columns * height;
            // Two pixels less than the cell leave a gap between neighbours.
            picture.Box.Width = width - 2;
            picture.Box.Height = height - 2;
        }
    }
}
