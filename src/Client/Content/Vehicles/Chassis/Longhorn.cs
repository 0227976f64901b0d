/*
 * Builds a body, head and muzzle that overlap along z, then covers them with hanging plates, horns
 * and lights. BuildShag takes a patch and a count, so the same code makes the fringe, the rump and
 * both rows on the flanks. Ring, horns and tail are set by raw coordinates and depend on where the
 * shells end.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A ginger bull: a hump, a shaggy fringe of plates, a ring through its nose, and horns wider than its tracks.</summary>
internal static class Longhorn
{
    /// <summary>
    /// The seat at 1.14 must stay above the body's highest point, 1.1. TopSlot is changed on a
    /// copy, so Tower.Heavy keeps its own value for other models.
    /// </summary>
    public static readonly ChassisModel Model = new("vehicle_highlander", Build)
    {
        Livery = new(0x7c4422, 0x2e2622), Guards = Guards.Skirts,
        Tower = Tower.Heavy with { TopSlot = 0 }, TowerSeat = new(0, 1.14f, -0.1f),
    };

    private static void Build(MeshBuilder car)
    {
        var body = car.Of(Surfaces.Main).Shell(
            [new(-2, 0.28f), new(1.35f, 0.28f), new(1.35f, 0.8f), new(0.6f, 1.1f), new(-0.75f, 1.08f), new(-1.9f, 0.8f)],
            1.22f, 0.35f, cut: 0.08f);
        var head = car.Of(Surfaces.Main).Shell(
            [new(1.1f, -0.12f), new(2.1f, -0.12f), new(2.15f, 0.3f), new(1.75f, 0.95f), new(1.1f, 1.02f)], 0.61f, 0, 0.1f, 0.07f);
        var muzzle = car.Of(Surfaces.Trim).Shell(
            [new(1.95f, -0.18f), new(2.36f, -0.16f), new(2.38f, 0.16f), new(2.05f, 0.34f), new(1.95f, 0.34f)], 0.48f, cut: 0.06f);
        // Gives the ring a frame of its own, with its centre 0.04 in front of the muzzle's
        // foremost point at 2.38, so that it can be pitched alone.
        using (car.At(0, -0.12f, 2.42f, pitch: 78))
            car.Of(Surfaces.Brass).Hoop(0, 0, 0, 0.17f, 0.035f, 14);
        BuildShag(car, head.Front(0.58f, 0.95f), 5);
        BuildShag(car, body.Back(0.5f, 0.8f).Middle(0.6f), 5);
        car.Both(_ =>
        {
            car.Light(muzzle.Front(0, 0.12f).Across(0.3f, 0.8f), Surfaces.Ember with { Glow = 0.15f });
            car.Light(head.Front(0.38f, 0.52f).Across(0.4f, 0.98f), Surfaces.HeadLight);
            // The root at x 0.45 lies inside the head, whose half width is 0.61, and the brass
            // collar at 0.62 covers the place where the horn comes out.
            car.Of(Fittings.Bone).Horn(
                0.21f, new(0.45f, 0.8f, 1.5f), new(0.95f, 0.8f, 1.55f),
                new(1.35f, 0.88f, 1.7f), new(1.58f, 1.1f, 1.95f), new(1.6f, 1.45f, 2.15f));
            car.Of(Surfaces.Brass).Drum(Axis.X, 0.62f, 0.8f, 1.51f, 0.23f, 0.12f);
            BuildShag(car, body.Flank(0.38f, 0.72f, -1.7f, 1.15f), 8);
            // The upper row starts at 0.68, below the lower row's top at 0.72, and is lifted by
            // 0.03 so that its plates hang over the lower ones. Four plates over 1.5 of length
            // keep nearly the width of eight over 2.85.
            BuildShag(car, body.Flank(0.68f, 0.97f, -0.9f, 0.6f).Lifted(0.03f), 4);
            car.Louvres(body.Deck(-1.8f, -1.1f).Across(0.3f, 0.9f), 5);
            car.Light(body.Deck(-1, -0.82f).Across(0.3f, 0.9f), Surfaces.TeamLight);
            car.Light(body.Deck(0.75f, 1.2f).Across(0.8f, 0.95f), Surfaces.TeamLight);
            car.Light(body.Back(0.4f, 0.56f).Across(0.68f, 0.95f), Surfaces.TailLight);
            car.Of(Surfaces.Steel).Cask(Axis.Y, 0.74f, 0.98f, -1.92f, 0.15f, 0.5f);
        });
        car.Lettering(body.Deck(-1.7f, -1.1f).Middle(0.26f), "5", Fittings.Bone);
        car.Of(Surfaces.Trim).Rail(0.045f, new(0, 0.78f, -1.85f), new(0, 0.86f, -2.15f), new(0, 0.6f, -2.3f), new(0, 0.3f, -2.3f));
        // The tassel starts at 0.34, above the rail's end at 0.3, so the two overlap and the tail
        // has no break.
        car.Horn(0.11f, new(0, 0.34f, -2.3f), new(0, 0.15f, -2.3f), new(0, -0.1f, -2.34f));
    }

    /// <summary>Pointed plates that hang down a patch and stand off it at their tips.</summary>
    private static void BuildShag(MeshBuilder car, Patch patch, int count)
    {
        // The index picks both length and colour, so long plates are light and short ones dark, in
        // turn.
        foreach (var (i, tuft) in patch.Columns(count, 1).Index())
        {
            // Both factors exceed 1, so plates reach past the lower edge of the patch: a tuft 0.4
            // high gives lengths of 0.5 and 0.42.
            float half = tuft.Width / 2, length = tuft.Height * (i % 2 == 0 ? 1.25f : 1.05f);
            // The origin is the middle of the top edge. The sides run straight down for 0.65 of
            // the length and then meet in a point.
            Vector2[] outline = [new(0, -length), new(half, -length * 0.65f), new(half, 0), new(-half, 0), new(-half, -length * 0.65f)];
            using (car.On(tuft))
            using (car.At(0, tuft.Height / 2, 0, pitch: -10))
                car.Of(Fittings.Enamel(i % 2 == 0 ? 0xbc9254u : 0x9c6a34u)).Extrude(Axis.Z, outline, 0, 0.04f, 0.01f);
        }
    }
}
