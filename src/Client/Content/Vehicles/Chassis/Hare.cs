/*
 * Builds a low body, sets a cabin into its deck and hangs the animal parts and luggage on them.
 * Windows, stripes and side plates are patches of the two shells, while the lamps, teeth, rack and
 * load are placed by raw coordinates. BuildEar is called inside Both, so it describes a single ear
 * and the mirroring supplies the other.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A sky-blue hatchback for long roads: two ears laid back over its roof, buck teeth, a hamper and a white scut.</summary>
internal static class Hare
{
    public static readonly ChassisModel Model = new("vehicle_journey", Build)
    {
        Livery = new(0x5f8fa0, 0xd2cab4), Guards = Guards.Flares, Tower = Tower.Light, TowerSeat = new(0, 1.24f, -0.05f),
    };

    private static void Build(MeshBuilder car)
    {
        var body = car.Of(Surfaces.Main).Shell(
            [new(-1.6f, 0.28f), new(1.75f, 0.28f), new(1.78f, 0.52f), new(1.5f, 0.68f), new(0.7f, 0.76f), new(-1.6f, 0.76f)],
            0.96f, 0.1f, 0.02f, 0.08f, true);
        // The cabin starts at 0.72, below the body's deck at 0.76, so the two shells overlap and
        // leave no seam.
        var cabin = car.Of(Surfaces.Trim).Shell(
            [new(-1.45f, 0.72f), new(0.8f, 0.72f), new(0.42f, 1.2f), new(-1.1f, 1.2f)], 0.82f, 0.22f, cut: 0.06f);
        car.Window(cabin.Front(0.8f, 1.15f).Middle(0.95f), panes: 2);
        car.Window(cabin.Back(0.86f, 1.14f).Middle(0.8f));
        car.Both(_ =>
        {
            car.Window(cabin.Flank(0.83f, 1.11f), panes: 2);
            car.Of(Surfaces.Trim).Coat(body.Deck(0.76f, 1.48f).Across(0.1f, 0.32f));
            car.Of(Surfaces.Trim).Plate(body.Flank(0.4f, 0.66f, -0.35f, 0.45f), 0.025f);
            car.Light(body.Flank(0.55f, 0.62f, -1.35f, -0.6f), Surfaces.TeamLight);
            car.Lamp(0.64f, 0.56f, 1.76f, 0.14f);
            car.TailLamp(0.68f, 0.62f, -1.6f, 0.075f);
            car.TailLamp(0.68f, 0.44f, -1.6f, 0.06f);
            car.Mirror(0.8f, 0.9f, 0.55f);
            // The tooth is 0.19 wide around x 0.11, so it starts at 0.015 and the mirrored pair
            // keeps a gap of 0.03.
            car.Of(Facings.Chalk).Box(0.11f, 0.2f, 1.84f, 0.19f, 0.3f, 0.05f);
            BuildEar(car);
        });
        // Lies inside the borders of the door plate and is lifted by that plate's thickness of
        // 0.025, so the two must change together.
        car.Numbers(body.Flank(0.41f, 0.65f, -0.3f, 0.4f).Lifted(0.025f), "23", Surfaces.Dark);
        // This patch is not cut from the body: its z of 1.775 is matched by hand to the nose,
        // which runs from 1.75 to 1.78.
        car.Grille(Patch.Front(0, 0.43f, 1.775f, 0.8f, 0.16f), 7, Fittings.Chrome);
        car.Of(Surfaces.Gunmetal).Shell([new(1.2f, -0.18f), new(1.6f, -0.14f), new(1.8f, 0.1f), new(1.8f, 0.3f), new(1.2f, 0.3f)], 0.6f);
        car.LampBar(0.76f, 1.42f, 0.12f, 2, 0.085f);

        car.Of(Surfaces.Gunmetal).Box(0, 0.3f, -1.82f, 1.3f, 0.05f, 0.5f);
        car.Of(Surfaces.FreshWood).Crate(-0.26f, 0.32f, -1.83f, 0.62f, 0.36f, 0.38f);
        car.Jerrycan(0.36f, 0.32f, -1.72f, 0xb8301e);
        // The crate stands at 0.32 and is 0.36 tall, so its lid is at 0.68 and the bedroll rests
        // just above it.
        car.Of(Fittings.Enamel(0xa8382c)).Bedroll(-0.26f, 0.69f, -1.8f, 0.66f, 0.09f);
        car.Of(Facings.Chalk).Boulder(0.36f, 0.44f, -1.95f, 0.26f);
        car.Of(Surfaces.Steel).Exhaust(0.055f, new(0.35f, 0.05f, -1.55f), new(0.35f, 0.08f, -1.95f));
    }

    private static void BuildEar(MeshBuilder car)
    {
        // Moves the origin to the root of the ear, so the outline below can be drawn flat, running
        // back along z, and is then tilted and scaled as a whole. The frame ends with the using
        // block, so both layers must stay inside it.
        using (car.At(0.42f, 1.1f, -0.95f, pitch: 22, yaw: -12, roll: -50, scale: 1.05f))
        {
            Vector2[] ear =
            [
                new(-0.08f, 0.1f), new(0.08f, 0.1f), new(0.21f, -0.55f), new(0.15f, -1.05f),
                new(0, -1.35f), new(-0.15f, -1.05f), new(-0.21f, -0.55f),
            ];
            car.Of(Surfaces.Main).Extrude(Axis.Y, ear, -0.03f, 0.06f, 0.025f);
            // The lining is the same outline at 0.62 of its size, moved back by 0.25 to sit in the
            // middle: the tip goes from -1.35 to about -1.09, the root from 0.1 to about -0.19. It
            // starts at 0.05, inside the ear, and ends 0.01 above it.
            car.Of(Fittings.Enamel(0xb88478)).Extrude(
                Axis.Y, [.. ear.Select(point => point * 0.62f - new Vector2(0, 0.25f))], 0.05f, 0.07f, 0);
        }
    }
}
