using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A flat, acid-green arrow with a forked tongue, a zigzag down its back and a tail that curls up into a rattle.</summary>
internal static class Adder
{
    public static readonly ChassisModel Model = new("vehicle_splitter", Build)
    {
        Livery = new(0x7f8c34, 0x1f2320), Guards = Guards.Blades, Tower = Tower.Light, TowerSeat = new(0, 0.74f, -0.35f),
    };

    private static void Build(MeshBuilder car)
    {
        var head = car.Of(Surfaces.Main).Shell(
            [new(0.2f, 0.27f), new(1.95f, 0.27f), new(1.98f, 0.38f), new(0.9f, 0.66f), new(0.2f, 0.66f)], 1, 0.45f, 0.33f);
        var back = car.Of(Surfaces.Main).Shell(
            [new(-1.6f, 0.27f), new(0.2f, 0.27f), new(0.2f, 0.66f), new(-0.9f, 0.66f), new(-1.6f, 0.5f)], 1, 0.45f, -0.3f);
        var jaw = car.Of(Surfaces.Trim).Shell(
            [new(0.6f, -0.18f), new(1.5f, -0.16f), new(1.9f, 0.02f), new(1.5f, 0.28f), new(0.6f, 0.28f)], 0.58f, taper: 0.16f);
        car.Of(Surfaces.Trim).Lozenges(head.Deck(0.94f, 1.94f).Middle(0.5f), 3);
        car.Of(Surfaces.Trim).Lozenges(back.Deck(-1.58f, -0.92f).Middle(0.7f), 2);
        var canopy = car.Of(Surfaces.Trim).Shell([new(0.05f, 0.62f), new(1, 0.62f), new(0.5f, 0.86f), new(0.1f, 0.86f)], 0.42f, 0.5f, 0.12f);
        car.Window(canopy.Front(0.66f, 0.84f).Middle(0.92f));
        car.Both(_ =>
        {
            car.Window(canopy.Flank(0.69f, 0.82f));
            car.Light(head.Flank(0.34f, 0.43f, 1.2f, 1.65f), Fittings.Amber);
            car.Of(Surfaces.Trim).Ribs(head.Flank(0.32f, 0.6f, 0.3f, 1), 4, 0.55f);
            car.Of(Surfaces.Trim).Ribs(back.Flank(0.32f, 0.6f, -0.9f, 0.1f), 5, 0.55f);
            car.Light(back.Deck(-0.8f, 0.1f).Across(0.78f, 0.92f), Surfaces.TeamLight);
            car.Of(Fittings.Bone).Horn(0.06f, new(0.28f, 0.3f, 1.84f), new(0.29f, 0.12f, 1.94f), new(0.28f, -0.08f, 1.93f));
            car.Of(Fittings.Enamel(0xc8321e)).Extrude(
                Axis.Y, [new(0, 1.6f), new(0.08f, 1.6f), new(0.07f, 2.15f), new(0.24f, 2.55f), new(0, 2.24f)], 0.08f, 0.12f, 0);
            car.Of(Surfaces.Copper).Exhaust(0.07f, new(0.42f, 0.36f, -1.2f), new(0.48f, 0.36f, -1.75f));
            car.Light(Patch.Back(0.3f, 0.14f, -1.6f, 0.26f, 0.1f), Surfaces.TailLight);
            car.Of(Surfaces.Main).Fin(0.6f, 0.64f, new(-0.85f, 0.5f), new(-0.3f, 0.6f), new(-0.9f, 0.98f), new(-1.2f, 1));
        });
        car.Numbers(jaw.Flank(-0.1f, 0.2f, 0.65f, 1), "3", Surfaces.Main);
        BuildTail(car);
    }

    private static void BuildTail(MeshBuilder car)
    {
        Vector3[] spine = [.. Forms.Arc(new(-1.5f, 1.05f), 0.72f, 270, 172, 8).Select(point => new Vector3(0, point.Y, point.X))];
        for (int i = 1; i < spine.Length; i++)
        {
            float radius = 0.27f - i * 0.024f;
            using (car.Along(spine[i - 1], spine[i]))
                car.Of(i % 2 == 1 ? Surfaces.Main : Surfaces.Trim).Spindle(0, 0, new(radius * 0.8f, -0.06f), new(radius, 0.16f), new(0, 0.2f));
        }
        car.Of(Surfaces.TeamLight).Spike(spine[^1], spine[^1] + new Vector3(0, 0.3f, 0.06f), 0.09f);
    }
}
