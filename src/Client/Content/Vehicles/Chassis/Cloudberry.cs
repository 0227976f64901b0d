using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A white racing wedge with berry-red and amber stripes, a plough of a splitter and a wing as wide as the road.</summary>
internal static class Cloudberry
{
    public static readonly ChassisModel Model = new("vehicle_sunrise_rs", Build)
    {
        Livery = new(0xd4cdc0, 0xb8404e), Guards = Guards.Flares, Tower = Tower.Medium, TowerSeat = new(0, 0.96f, -0.35f),
    };

    private static void Build(MeshBuilder car)
    {
        var gold = Fittings.Enamel(0xf0a020);
        var body = car.Of(Surfaces.Main).Shell(
            [new(-1.9f, 0.28f), new(2.1f, 0.28f), new(2.12f, 0.38f), new(0.9f, 0.62f), new(-1.9f, 0.68f)], 1.08f, 0.2f, 0.03f, 0.04f);
        var cabin = car.Of(Surfaces.Trim).Shell(
            [new(-1.55f, 0.62f), new(1.05f, 0.58f), new(0.2f, 0.94f), new(-0.75f, 0.94f)], 0.8f, 0.55f, 0.03f);
        var chin = car.Of(Surfaces.Trim).Shell([new(1.98f, -0.16f), new(2.26f, -0.16f), new(2.1f, 0.29f), new(1.98f, 0.29f)], 1.12f, 0.25f);
        var tail = car.Of(Surfaces.Dark).Shell([new(-1.98f, 0), new(-1.5f, -0.2f), new(-1.5f, 0.3f), new(-1.95f, 0.3f)], 0.6f);
        car.Of(Surfaces.Dark).Box(0, -0.17f, 2.2f, 2.3f, 0.04f, 0.42f, 0.012f);
        car.Box(0, 0.05f, 1.8f, 1.1f, 0.45f, 0.45f, 0);
        car.Louvres(chin.Front(-0.08f, 0.2f).Middle(0.45f), 3);
        car.Window(cabin.Front(0.66f, 0.92f).Middle(0.94f));
        car.Louvres(cabin.Back(0.7f, 0.92f).Middle(0.85f), 5, Surfaces.Dark);
        car.Of(Surfaces.Trim).Coat(body.Deck(1, 2.1f).Middle(0.22f));
        car.Both(_ =>
        {
            car.Of(gold).Coat(body.Deck(1, 2.1f).Across(0.26f, 0.38f));
            car.Light(body.Deck(1.78f, 2.04f).Across(0.5f, 0.96f), Surfaces.HeadLight);
            car.Louvres(body.Deck(1.05f, 1.55f).Across(0.55f, 0.92f), 4, Surfaces.Main);
            car.Lamp(0.76f, 0.06f, 2.19f, 0.1f, Fittings.Amber);
            car.Window(cabin.Flank(0.7f, 0.89f, -0.7f));
            car.Of(Surfaces.Trim).Coat(body.Flank(0.38f, 0.48f, -1.8f, 1.2f));
            car.Of(gold).Coat(body.Flank(0.5f, 0.55f, -1.8f, 0.9f));
            car.Light(body.Deck(-1.5f, -0.4f).Across(0.86f, 0.96f), Surfaces.TeamLight);
            foreach (float x in Forms.Steps(0.55f, 0.82f, 2))
                car.TailLamp(x, 0.48f, -1.9f, 0.09f);
            car.Of(Fittings.Chrome).Exhaust(0.075f, new(0.13f, 0.16f, -1.8f), new(0.13f, 0.2f, -2.12f));
            car.Of(Surfaces.Dark).Fin(0.4f, 0.45f, new(-1.75f, 0.64f), new(-1.45f, 0.64f), new(-1.8f, 1.16f), new(-1.98f, 1.18f));
            car.Of(gold).Fin(1.2f, 1.25f, new(-2.3f, 0.92f), new(-1.75f, 0.92f), new(-1.55f, 1.2f), new(-2.3f, 1.3f));
            car.Mirror(0.74f, 0.72f, 0.6f);
        });
        car.Of(Surfaces.Gunmetal).Ribs(tail.Back(0.02f, 0.28f), 6, 0.15f, 0.08f);
        car.Lettering(body.Back(0.34f, 0.62f).Middle(0.35f), "77", Surfaces.Dark);

        var wing = car.Of(Surfaces.Trim).Shell([new(-2.25f, 1.17f), new(-1.62f, 1.1f), new(-1.66f, 1.17f), new(-2.25f, 1.22f)], 1.2f);
        car.Lettering(wing.Deck(-2.2f, -1.7f).Middle(0.85f), "BERRY", Surfaces.Main);
    }
}
