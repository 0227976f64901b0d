/*
 * Describes one heavy chassis and builds its mesh around two shells, a slab for the body and a
 * skull in front. Faces of both shells place the plates, eyes, runes and lights. Build runs the
 * paired parts inside Both, where helpers add the ruff, the standing stones and the runes, and
 * draws the brush once at the end. Some calls rely on the surface that the call before them has
 * set, so their order matters.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A monolith of slate with the white head, ruff and brush of a wolf, glowing runes, and standing stones on its back.</summary>
internal static class Wolfstone
{
    public static readonly ChassisModel Model = new("vehicle_predator", Build)
    {
        Livery = new(0x3d4a5e, 0xc9d0d4), Guards = Guards.Skirts,
        Tower = Tower.Heavy with { TopSlot = 2 }, TowerSeat = new(0, 1, 0),
    };

    private static void Build(MeshBuilder car)
    {
        var rune = Surfaces.TeamLight with { Glow = 0.3f };
        var slab = car.Of(Surfaces.Main).Shell([new(-2.1f, 0.28f), new(1.3f, 0.28f), new(0.8f, 0.96f), new(-1.5f, 0.82f)], 1.25f, 0.62f);
        var skull = car.Of(Surfaces.Trim).Shell(
            [new(0.6f, 0.3f), new(2.45f, 0.3f), new(2.48f, 0.5f), new(1.7f, 0.66f), new(1.35f, 0.96f), new(0.6f, 1)], 0.85f, 0.3f, 0.28f);
        car.Of(Surfaces.Trim).Shell([new(1, -0.2f), new(2.25f, -0.14f), new(2.32f, 0), new(1.5f, 0.08f), new(1, 0.3f)], 0.6f, taper: 0.22f);
        car.Of(Surfaces.Main).Plate(skull.Deck(1.74f, 2.3f).Middle(0.55f));
        // Names no surface: it uses the one from the line above, which Plate restores after
        // drawing its steel rivets.
        car.Plate(skull.Front(0.68f, 0.94f), 0.006f);
        car.Of(Surfaces.Dark).Box(0, 0.48f, 2.44f, 0.34f, 0.16f, 0.18f, 0.04f);
        car.Of(rune).Lozenges(skull.Deck(0.75f, 1.3f).Middle(0.25f), 1);
        car.Of(rune).Chevrons(slab.Back(0.31f, 0.5f).Middle(0.25f), 1);
        car.Both(_ =>
        {
            var eye = skull.Front(0.69f, 0.92f).Across(0.2f, 0.95f).Lifted(0.03f);
            // The patch serves as a grid, with x from -1 to 1 across and y from 0 to 1 up, so the
            // eye follows the slope of the face.
            car.Of(Fittings.Amber).Face(eye.Normal, eye.At(-1, 0), eye.At(0.7f, 0.25f), eye.At(1, 0.9f));
            car.Of(Surfaces.Main).Taper(0.5f, 1.14f, 1.05f, 0.36f, 0.5f, 0.42f, 0.04f, 0.05f, -0.22f, 0.012f);
            BuildRuff(car);
            // The teeth move inwards with the narrowing muzzle, from x = 0.474 at z = 1.7 to 0.306
            // at 2.3. Those beyond 2.2 reach down to 0 instead of 0.12 and form the fangs.
            foreach (float z in Forms.Steps(1.7f, 2.3f, 4))
                car.Of(Fittings.Chrome).Spike(new(0.95f - z * 0.28f, 0.32f, z), new(0.95f - z * 0.28f, z > 2.2f ? 0 : 0.12f, z), 0.06f);
            foreach (var (i, stone) in slab.Flank(0.38f, 0.78f).Columns(4, 0.92f).Index())
            {
                car.Of(Surfaces.MainDark).Slab(stone, 0.05f);
                // The rune surface must be set again for each stone, because the slab has just
                // changed it. The lift equals the slab's thickness.
                BuildRune(car.Of(rune), stone.Lifted(0.05f).Middle(0.4f).Up(0.15f, 0.85f), i);
            }
            car.Light(slab.Back(0.36f, 0.46f).Across(0.5f, 0.95f), Surfaces.TailLight);
            car.Louvres(slab.Back(0.52f, 0.76f).Across(0.4f, 0.92f), 3);
            BuildStone(car, new(0.78f, 0.7f, -0.75f), 0.62f, 75);
            BuildStone(car, new(0.62f, 0.7f, -1.3f), 0.7f, 40);
        });
        BuildBrush(car);
    }

    private static void BuildBrush(MeshBuilder car)
    {
        using (car.At(0, 0.55f, -1.6f, pitch: -38))
        {
            car.Of(Surfaces.Main).Lathe([new(0.13f, 0), new(0.27f, 0.5f), new(0, 0.5f)], 0, 6);
            // Starts at 0.45 with a radius of 0.18, inside the darker part that ends at 0.5, so
            // the joint stays hidden.
            car.Of(Surfaces.Trim).Lathe([new(0.18f, 0.45f), new(0.34f, 0.78f), new(0.2f, 0.74f), new(0.26f, 1.02f), new(0, 1.45f)], 0, 6);
        }
    }

    private static void BuildRuff(MeshBuilder car)
    {
        foreach (var root in Forms.Arc(new(0.3f, 0.48f), 0.42f, 5, 65, 3))
        {
            var foot = new Vector3(root, 1.35f);
            // Scales the root's offset from the arc's centre by 2.5 across and 1.9 up: an offset
            // of (0.2, 0.3) puts the tip at (0.8, 1.05). The centre (0.3, 0.48) must match the one
            // given to Arc.
            car.Of(Surfaces.Trim).Spike(foot, new(0.3f + (root.X - 0.3f) * 2.5f, 0.48f + (root.Y - 0.48f) * 1.9f, 0.5f), 0.2f);
        }
    }

    private static void BuildStone(MeshBuilder car, Vector3 foot, float height, float turn)
    {
        using (car.At(foot, pitch: -8, yaw: -turn))
        {
            // Only the top follows the height: at 0.62 the corners lie at 0.48, 0.62 and 0.56. A
            // height of 0.14 or less would fold the outline.
            Vector2[] outline = [new(-0.2f, 0), new(0.2f, 0), new(0.17f, height - 0.14f), new(-0.04f, height), new(-0.16f, height - 0.06f)];
            car.Of(Surfaces.Trim).Extrude(Axis.Z, outline, -0.09f, 0.09f, 0.03f);
            car.Of(Surfaces.Main).Lozenges(Patch.Back(0, height * 0.55f, -0.09f, 0.14f, 0.3f), 1);
        }
    }

    /// <summary>
    /// Draws in the builder's current surface. Signs 0 and 2 give two chevrons, sign 1 gives one
    /// lozenge and sign 3 gives two.
    /// </summary>
    private static void BuildRune(MeshBuilder car, Patch place, int sign)
    {
        if (sign % 2 == 0)
            car.Chevrons(place, 2);
        else
            car.Lozenges(place.Middle(0.7f), 1 + sign / 2);
    }
}
