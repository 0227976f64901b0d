/*
 * Describes one chassis, with a mesh made mostly of spindles: profiles of radius and z turned
 * about a lengthwise axis. The fuselage, cowl, engine and propeller share one axis, and the canopy
 * has a higher one. Wings, exhausts and tail go through Both, with BuildRoundel marking each wing;
 * the numbers and tail lamp follow outside it.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The fuselage of a silver aeroplane, with its radial engine, stubs of wings and a twin tail.</summary>
internal static class Weasel
{
    public static readonly ChassisModel Model = new("vehicle_interceptor", Build)
    {
        Livery = new(0x7f8a92, 0xc89a22), Guards = Guards.Blades,
        Tower = Tower.Light with { TopSlot = 2 }, TowerSeat = new(0, 1.02f, -0.35f),
    };

    private static void Build(MeshBuilder car)
    {
        // Moves the fuselage, engine and tail lamp together. The canopy, wings and tail have
        // heights of their own and must be adjusted separately.
        const float axis = 0.42f;
        car.Of(Surfaces.Main).Spindle(
            0, axis, new(0, -2.2f), new(0.16f, -2.15f), new(0.42f, -1.1f), new(0.56f, -0.2f), new(0.57f, 0.6f), new(0.52f, 1.35f));
        car.Of(Surfaces.Trim).Spindle(0, axis, new(0.52f, 1.3f), new(0.59f, 1.32f), new(0.59f, 1.75f), new(0.52f, 1.9f), new(0.45f, 1.88f));
        // Starts at the cowl's last point, radius 0.45 at z = 1.88, and runs back to a flat wall
        // at 1.72, which makes the intake a recess.
        car.Of(Surfaces.Dark).Spindle(0, axis, new(0.45f, 1.88f), new(0.44f, 1.72f), new(0, 1.72f));
        // Lies about 0.01 outside the hull: at z = -0.75 the hull's radius is about 0.474 and the
        // band's is 0.485.
        car.Of(Surfaces.Trim).Spindle(0, axis, new(0.43f, -1.1f), new(0.485f, -0.75f));
        car.Of(Surfaces.Gunmetal).Rings(0.1f, 0.95f, 2, 0.572f, 0.03f, y: axis);
        car.Of(Fittings.Enamel(0xc8321e)).Spindle(0, axis, new(0.17f, 1.8f), new(0.16f, 2.05f), new(0.09f, 2.2f), new(0, 2.28f));
        // Around turns about the frame's own axis, so the origin has to be moved up to the
        // fuselage axis first.
        using (car.At(0, axis, 0))
        {
            car.Around(Axis.Z, 7, () => car.Of(Surfaces.Steel).Cask(Axis.Y, 0, 0.3f, 1.78f, 0.075f, 0.26f));
            car.Around(Axis.Z, 3, () =>
            {
                car.Of(Surfaces.Dark).Extrude(
                    Axis.Z, [new(-0.04f, 0.1f), new(0.04f, 0.1f), new(0.1f, 0.42f), new(0.07f, 0.62f), new(-0.09f, 0.62f)], 2, 2.04f, 0);
                // Caps the blade exactly: it is centred on the tip's x range of -0.09 to 0.07 and
                // starts at 0.62, where the blade ends.
                car.Of(Surfaces.Trim).Box(-0.01f, 0.67f, 2.02f, 0.16f, 0.1f, 0.04f, 0);
            });
        }
        car.Of(Surfaces.Glass).Spindle(0, 0.88f, new(0.05f, 0), new(0.3f, 0.25f), new(0.33f, 0.55f), new(0.24f, 0.95f), new(0, 1.2f));
        car.Of(Surfaces.Main).Rings(0.3f, 0.62f, 2, 0.33f, 0.045f, y: 0.88f);

        car.Both(_ =>
        {
            car.Of(Surfaces.Main).Extrude(
                Axis.Y, [new(0.4f, -0.6f), new(1.3f, -0.45f), new(1.42f, -0.2f), new(1.3f, 0.25f), new(0.4f, 0.65f)], 0.36f, 0.46f, 0.035f);
            // The wing's top is at 0.46, so the roundel starts 0.002 above it.
            BuildRoundel(car, new(0.95f, 0.462f, -0.05f));
            car.Of(Surfaces.TeamLight).Spindle(1.38f, 0.42f, new(0, -0.55f), new(0.07f, -0.35f), new(0.07f, 0));
            car.Lamp(1.38f, 0.42f, 0.06f, 0.07f);
            foreach (float z in Forms.Steps(0.85f, 1.2f, 3))
                car.Of(Surfaces.Copper).Exhaust(0.04f, new(0.48f, 0.62f, z + 0.08f), new(0.64f, 0.66f, z - 0.06f));
            car.Of(Surfaces.Main).Extrude(Axis.Y, [new(0, -2.1f), new(0.85f, -2.1f), new(0.85f, -1.7f), new(0, -1.4f)], 0.5f, 0.56f, 0.02f);
            car.Of(Surfaces.Trim).Fin(
                0.83f, 0.89f, new(-2.15f, 0.34f), new(-1.7f, 0.34f),
                new(-1.55f, 0.6f), new(-1.8f, 1.18f), new(-2.1f, 1.22f), new(-2.25f, 0.8f));
            car.Of(Surfaces.Dark).Chequers(Patch.Deck(0.52f, 0.56f, -1.95f, 0.56f, 0.26f), 4);
        });
        // Lies at x = 0.89, the outer face of the tail fins. It stays outside Both so that the
        // text is not reversed.
        car.Numbers(Patch.Flank(0.89f, 0.75f, -1.92f, 0.4f, 0.36f), "31", Surfaces.Dark);
        car.TailLamp(0, axis, -2.2f, 0.1f);
    }

    /// <summary>
    /// The ring starts at 0.17 and the disc ends at 0.11, so the wing's own colour shows between
    /// them.
    /// </summary>
    private static void BuildRoundel(MeshBuilder car, Vector3 place)
    {
        using (car.At(place))
        {
            car.Of(Surfaces.Trim).Ring(0.004f, 0.17f, 0.27f);
            car.Of(Surfaces.Dark).Ring(0.004f, 0, 0.11f);
        }
    }
}
