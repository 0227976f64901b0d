using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A black hearse with red eyes and fangs, ribs along its flanks, bat wings for tail fins and a coffin between them.</summary>
internal static class Barghest
{
    public static readonly ChassisModel Model = new("vehicle_reaper", Build)
    {
        Livery = new(0x232226, 0xb8b09c), Guards = Guards.Flares, Tower = Tower.Medium, TowerSeat = new(0, 1.08f, -0.15f),
    };

    private static void Build(MeshBuilder car)
    {
        var body = car.Of(Surfaces.Main).Shell(
            [new(-1.9f, 0.28f), new(1.95f, 0.28f), new(2.08f, 0.56f), new(0.8f, 0.72f), new(-1.9f, 0.68f)], 1, 0.14f, 0.035f, 0.06f);
        var cabin = car.Of(Surfaces.Main).Shell(
            [new(-0.95f, 0.66f), new(0.95f, 0.66f), new(0.35f, 1.04f), new(-0.75f, 1.04f)], 0.8f, 0.4f, 0.04f, 0.04f);
        var maw = car.Of(Surfaces.Dark).Shell(
            [new(1.2f, -0.2f), new(2.02f, -0.2f), new(2.1f, -0.1f), new(1.8f, -0.04f), new(1.8f, 0.3f), new(1.2f, 0.3f)], 0.6f);
        car.Of(GunParts.Glow(0xc01808) with { Glow = 0.12f }).Coat(maw.Front(0, 0.26f).Middle(0.9f));
        car.Shutter(cabin.Front(0.76f, 1).Middle(0.92f), 2, Surfaces.Gunmetal);
        car.Of(Surfaces.Trim).Chevrons(body.Deck(1, 1.95f).Middle(0.5f), 3);
        foreach (float x in Forms.Steps(-0.52f, 0.52f, 6))
        {
            car.Of(Fittings.Bone).Spike(new(x, 0.32f, 1.92f), new(x, MathF.Abs(x) > 0.4f ? -0.08f : 0.1f, 2.04f), 0.075f);
            car.Spike(new(x * 0.78f, -0.12f, 2.02f), new(x * 0.78f, 0.06f, 2.06f), 0.05f);
        }
        car.Both(_ =>
        {
            var eye = body.Front(0.33f, 0.53f).Across(0.3f, 0.97f).Lifted(0.008f);
            car.Of(Surfaces.TailLight).Face(eye.Normal, eye.At(-1, 0.1f), eye.At(0.8f, 0.2f), eye.At(1, 1));
            car.Window(cabin.Flank(0.78f, 0.96f));
            foreach (float z in Forms.Steps(-0.65f, 0.55f, 5))
                car.Of(Fittings.Bone).Horn(
                    0.055f, new(0.72f, 0.72f, z), new(0.94f, 0.68f, z - 0.05f), new(1.03f, 0.5f, z - 0.12f), new(1, 0.3f, z - 0.2f));
            car.Light(body.Flank(0.48f, 0.55f, 0.8f, 1.7f), Surfaces.TeamLight);
            car.Light(body.Back(0.38f, 0.6f).Across(0.62f, 0.8f), Surfaces.TailLight);
            car.Of(Surfaces.Gunmetal).Exhaust(0.08f, new(0.35f, 0.12f, -1.55f), new(0.35f, 0.14f, -2.05f));
            BuildWing(car);
        });

        Vector2[] coffin =
            [new(-0.2f, -2.1f), new(0.2f, -2.1f), new(0.36f, -1.3f), new(0.24f, -0.92f), new(-0.24f, -0.92f), new(-0.36f, -1.3f)];
        car.Of(Surfaces.Timber.Tint(0x5a2a22)).Extrude(Axis.Y, coffin, 0.68f, 0.92f, 0.03f);
        car.Of(Surfaces.Trim).Plate(Patch.Deck(0, 0.92f, -1.5f, 0.3f, 0.8f), 0.02f);
        car.Light(Patch.Deck(0, 0.94f, -1.5f, 0.1f, 0.55f), Surfaces.TeamLight);
        car.Chain(new(-0.5f, 0.62f, -1.93f), new(0.5f, 0.62f, -1.93f), 0.25f);
    }

    private static void BuildWing(MeshBuilder car)
    {
        using (car.At(0.84f, 0.64f, 0, roll: -20))
        {
            Vector3 root = new(0, 0.04f, -0.7f), wrist = new(0, 0.76f, -1.6f);
            car.Of(Surfaces.Main).Fin(
                -0.025f, 0.025f, new(-1.9f, 0), new(-0.7f, 0), new(-1.6f, 0.76f),
                new(-2.4f, 0.72f), new(-2, 0.52f), new(-2.2f, 0.26f), new(-1.88f, 0.22f));
            car.Of(Fittings.Bone).Rail(0.04f, root, wrist);
            car.Spike(wrist, new(0, 0.72f, -2.5f), 0.05f);
            car.Spike(wrist, new(0, 0.22f, -2.26f), 0.05f);
        }
    }
}
