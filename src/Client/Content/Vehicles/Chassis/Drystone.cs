using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A square grey lorry, patched with scrap, that carries its own stone wall around its bed.</summary>
internal static class Drystone
{
    public static readonly ChassisModel Model = new("vehicle_buffalo", Build)
    {
        Livery = new(0x8c9088, 0xb85a1e), Guards = Guards.Sheets, Tower = Tower.Heavy, TowerSeat = new(0, 1.42f, -0.55f),
    };

    private static void Build(MeshBuilder car)
    {
        var cab = car.Of(Surfaces.Main).Shell(
            [new(0.55f, 0.28f), new(2.05f, 0.28f), new(2.08f, 0.9f), new(1.88f, 1.52f), new(0.55f, 1.56f)], 1.1f, 0.05f, cut: 0.06f);
        car.Shutter(cab.Front(0.98f, 1.44f).Middle(0.92f), 3, Surfaces.Gunmetal);
        var mask = car.Of(Surfaces.Trim).Plate(cab.Front(0.34f, 0.86f).Middle(0.58f), 0.05f);
        car.Louvres(mask.Inset(0.08f), 4, Surfaces.Steel);
        car.Hazard(car.Of(Surfaces.Gunmetal).Bumper(0.04f, 2.1f, 1.2f, 0.42f));
        car.Of(Surfaces.Trim).Ribs(cab.Deck(0.65f, 1.7f).Middle(0.85f), 7, 0.6f);
        car.LampBar(1.64f, 1.84f, 0.6f, 4, 0.075f);
        car.Both(side =>
        {
            car.Of(Surfaces.Dark).Box(0.42f, 0.12f, 0, 0.14f, 0.24f, 4.1f, 0);
            car.Lamp(0.82f, 0.62f, 2.07f, 0.13f);
            car.Window(cab.Flank(1.06f, 1.4f, 1.05f));
            car.Of(side > 0 ? Surfaces.Trim : Fittings.Enamel(0x3f6a7a)).Plate(cab.Flank(0.45f, 0.98f, 1, 1.8f));
            car.Of(side > 0 ? Surfaces.TinRoof : Surfaces.Rust).Plate(cab.Flank(0.7f, 1.35f, 0.6f, 0.96f));
            car.Mirror(1.05f, 1.25f, 1.85f);
            car.Stack(0.9f, 0.4f, 0.38f, 1.4f, 0.08f);
            car.Light(Patch.Flank(1.16f, 0.36f, -0.8f, 1.2f, 0.08f), Surfaces.TeamLight);
            car.Light(Patch.Back(0.88f, 0.36f, -2.1f, 0.36f, 0.13f), Surfaces.TailLight);
        });
        car.Numbers(cab.Flank(0.52f, 0.92f, 1.1f, 1.7f).Lifted(0.04f), "40", Facings.Chalk);

        car.Of(Surfaces.Trim).Box(0, 0.36f, -0.8f, 2.32f, 0.18f, 2.6f);
        car.Of(Surfaces.Main).Taper(0, 0.85f, -0.55f, 1.3f, 0.85f, 1.4f, 1.15f, 1.2f, 0, 0.04f);
        car.Lettering(Patch.Back(0, 0.36f, -2.1f, 0.6f, 0.18f), "40", Facings.Chalk);
        car.Hazard(car.Of(Surfaces.Gunmetal).Bumper(0.06f, -2.08f, 1.1f));
        car.Of(Fittings.Enamel(0x3f6a7a)).Cask(Axis.Y, 0.42f, 0.8f, -1.48f, 0.22f, 0.7f);
        car.Window(cab.Back(1.2f, 1.46f).Middle(0.7f), panes: 3);
        car.SpareWheel(Patch.Back(0, 1.02f, -1.2f, 0.5f, 0.5f), 0.26f);
        car.Of(Surfaces.Timber).Crate(-0.3f, 0.45f, -1.48f, 0.7f, 0.55f, 0.42f);
        BuildWall(car, new(1, 0.45f, 0.1f), new(1, 0.45f, -1.9f));
        BuildWall(car, new(-1, 0.45f, 0.1f), new(-1, 0.45f, -1.9f));
        BuildWall(car, new(-0.75f, 0.45f, -1.93f), new(0.75f, 0.45f, -1.93f));
    }

    private static void BuildWall(MeshBuilder car, Vector3 from, Vector3 to)
    {
        const float course = 0.2f;
        float length = Vector3.Distance(from, to), stone = car.IsFar ? 0.85f : 0.42f;
        car.Surface = Surfaces.Concrete.Tint(0xa89c80);
        car.Variety = 0.3f;
        using (car.Along(from, to))
        {
            for (int row = 0; row < 3; row++)
            {
                float end = stone / 2 - (row % 2 == 0 ? 0.11f : -0.09f);
                foreach (float z in Forms.Steps(end, length - end, (int)(length / stone) + 1 - row % 2))
                {
                    using (car.At(0, (row + 0.5f) * course, z, yaw: Noise.Hash(row, (int)(z * 10)) * 16 - 8))
                        car.Box(0, 0, 0, 0.3f - row * 0.02f, course, stone, 0.035f);
                }
            }
        }
        car.Variety = 0;
    }
}
