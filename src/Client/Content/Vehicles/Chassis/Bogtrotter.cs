using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A swamp boat on land: a raised bow, a wheelhouse, tyres for fenders and a great fan in a ring at the stern.</summary>
internal static class Bogtrotter
{
    public static readonly ChassisModel Model = new("vehicle_magnum", Build)
    {
        Livery = new(0x28605c, 0xcfc7b2), Guards = Guards.Sheets, Tower = Tower.Medium, TowerSeat = new(0, 1.36f, 0.05f),
    };

    private static void Build(MeshBuilder car)
    {
        var orange = Fittings.Enamel(0xc85a20);
        var hull = car.Of(Surfaces.Main).Shell([new(-1.9f, 0.28f), new(0.7f, 0.28f), new(0.7f, 0.74f), new(-1.9f, 0.68f)], 1.08f, -0.3f);
        var bow = car.Of(Surfaces.Main).Shell(
            [new(0.7f, 0.28f), new(1.95f, 0.28f), new(2.35f, 0.92f), new(0.7f, 0.74f)], 1.134f, -0.3f, 0.52f);
        car.Of(orange).Shell([new(0.8f, -0.2f), new(1.5f, -0.2f), new(1.96f, 0.29f), new(0.8f, 0.29f)], 0.61f, -0.3f, 0.3f);
        foreach (var plank in bow.Deck(0.75f, 2.25f).Middle(0.9f).Columns(6).Concat(hull.Deck(-1.85f, 0.68f).Middle(0.92f).Columns(6)))
            car.Of(Surfaces.Timber).Coat(plank);
        var house = car.Of(Surfaces.Trim).Shell(
            [new(-0.6f, 0.68f), new(0.7f, 0.68f), new(0.8f, 1.26f), new(-0.55f, 1.26f)], 0.62f, 0.06f, cut: 0.05f);
        car.Of(Surfaces.Main).Box(0, 1.29f, 0.12f, 1.34f, 0.07f, 1.55f, 0.025f);
        car.Window(house.Front(0.92f, 1.2f).Middle(0.94f), panes: 3);
        car.Both(_ =>
        {
            car.Of(Surfaces.Trim).Rail(
                0.055f, new(0, 0.69f, -1.9f), new(1.06f, 0.69f, -1.9f),
                new(1.08f, 0.75f, 0.7f), new(0.28f, 0.93f, 2.35f), new(0, 0.93f, 2.36f));
            car.Window(house.Flank(0.94f, 1.17f), panes: 3);
            car.Light(house.Flank(0.8f, 0.87f), Surfaces.TeamLight);
            car.Lamp(0.5f, 0.94f, 1.6f, 0.1f);
            foreach (var (i, z) in Forms.Steps(-1.3f, 0.3f, car.IsFar ? 0 : 3).Index())
            {
                using (car.At(1.1f, 0.52f, z, roll: 74))
                    car.Of(i == 1 ? orange : Surfaces.Rubber).Hoop(0, 0, 0, 0.16f, 0.065f, 12);
            }
            car.Light(hull.Back(0.42f, 0.56f).Across(0.68f, 0.95f), Surfaces.TailLight);
        });
        car.Numbers(bow.Flank(0.4f, 0.72f, 1, 1.7f), "B4", Surfaces.Trim);
        car.Of(Surfaces.Brass).Drum(Axis.Y, 0, 0.97f, 2.02f, 0.06f, 0.2f, 0.015f, 0.085f);
        car.Engine(0.68f, -1.05f, orange, 0.9f);
        BuildFan(car, orange);
    }

    private static void BuildFan(MeshBuilder car, Surface tips)
    {
        using (car.At(0, 1.04f, -1.78f))
        {
            car.Of(Surfaces.Main).Pipe(Axis.Z, 0, 0, 0, 0.67f, 0.59f, 0.42f, 0.02f, 22);
            car.Of(tips).Pipe(Axis.Z, 0, 0, -0.2f, 0.68f, 0.58f, 0.08f, 0, 22);
            car.Of(Surfaces.Steel).Spindle(0, 0, new(0, -0.24f), new(0.13f, -0.08f), new(0.12f, 0.1f), new(0.05f, 0.5f));
            car.Around(Axis.Z, 5, () =>
            {
                using (car.At(0, 0.33f, 0, yaw: 28))
                    car.Of(Surfaces.Trim).Taper(0, 0, 0, 0.1f, 0.48f, 0.03f, 0.3f, 0.02f, 0, 0);
            });
            car.Both(_ =>
                car.Of(Surfaces.Main).Fin(0.26f, 0.3f, new(-0.2f, -0.52f), new(-0.2f, 0.52f), new(-0.55f, 0.42f), new(-0.55f, -0.42f)));
        }
    }
}
