/*
 * Puts a banded shaft, a railed gallery and a dome on top of the house from Roundhouse. Build
 * calls House first and then works upwards, while Lamps and Solids add to the base's own, so the
 * ground floor keeps its light and cover. Heights follow from Gallery and DomeY, and moving either
 * carries the parts above along.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A faceted dome on a banded tower, floodlit from its gallery.</summary>
public sealed record RadarTower : Roundhouse
{
    public const float Top = DomeY + DomeRadius + 1.6f;

    /// <summary>
    /// The dome's centre is at 14, so its lowest point, 7.8, is below the gallery floor at 9.4. At
    /// the deck's underside it is about 3.5 wide from the axis, less than Shaft, and the rest is
    /// hidden in the tower.
    /// </summary>
    private const float Shaft = 3.9f, Gallery = 9.4f, DomeRadius = 6.2f, DomeY = Gallery + 4.6f;
    private const uint Red = 0xb43a26;

    public override IEnumerable<BakedLamp> Lamps =>
        [.. base.Lamps, .. GalleryBulbs.Select(bulb => new BakedLamp(bulb, Reach: 9, Strength: 0.55f, Halo: 2.4f))];

    private static IEnumerable<Vector3> GalleryBulbs => Cover.Circle(DomeRadius + 1.3f, 4).Select(point => point.OnGround(Gallery + 0.4f));

    public override void Build(MeshBuilder builder, int seed)
    {
        House(builder, Red, "RADAR", seed);
        // Four equal bands of (9.4 - 4.8) / 4 = 1.15, pale first, from the house's Height up to
        // the gallery.
        for (int band = 0; band < 4; band++)
        {
            builder.Surface = StationKit.Paint.Tint(band % 2 == 0 ? 0xd6d8d2 : Red);
            builder.Lathe([new(Shaft, float.Lerp(Height, Gallery, band / 4f)), new(Shaft, float.Lerp(Height, Gallery, (band + 1) / 4f))],
                0, 16);
        }

        builder.Surface = StationKit.Frame;
        builder.Lathe([new(Shaft, Gallery - 0.5f), new(DomeRadius, Gallery - 0.3f), new(DomeRadius, Gallery), new(0, Gallery)], 0, 12);
        var rim = Cover.Circle(DomeRadius - 0.1f, 12).Select(point => point.OnGround(Gallery)).ToArray();
        // The first point is repeated to close the railing's ring.
        builder.Railing([.. rim, rim[0]], StationKit.Frame);
        foreach (var (i, foot) in rim.Index())
        {
            builder.Surface = StationKit.Frame;
            // A strut from under the rim to the shaft, 2.6 below the floor: flattening and
            // normalising the foot gives its direction from the axis.
            builder.Bar(0.12f, 4, [foot - Vector3.UnitY * 0.3f, (foot.Flat().Normalized() * Shaft) with { Y = Gallery - 2.6f }]);
            builder.Icicles(foot - Vector3.UnitY * 0.3f, rim[(i + 1) % rim.Length] - Vector3.UnitY * 0.3f, 1.8f, seed + i);
        }
        // Scaling works because the tower stands on the origin: a bulb 7.5 out gets its foot 6
        // out, within the rim, and slightly lower, near the floor.
        foreach (var bulb in GalleryBulbs)
            builder.Lamp(bulb, bulb * new Vector3(0.8f, 0.98f, 0.8f));

        Dome(builder);
        builder.CatLadder(0, Shaft + 0.15f, Height, Gallery);
        builder.Bar(0.08f, 4, [new(0, DomeY + DomeRadius - 0.2f, 0), new(0, Top, 0)]);
        builder.WarningLight(new(0, Top, 0));
    }

    /// <summary>
    /// The upper hull is as wide as the gallery from its floor to y = 16, so the walkway around the
    /// dome is filled and cannot be stood on. The mast is not included.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() =>
    [
        .. base.Solids(),
        Solid.Hull([.. Solid.Ring(Shaft, Height), .. Solid.Ring(Shaft, Gallery)]),
        Solid.Hull([.. Solid.Ring(DomeRadius, Gallery), .. Solid.Ring(DomeRadius, DomeY + 2), .. Solid.Ring(2.5f, DomeY + DomeRadius)]),
    ];

    // An icosahedron, each face cut into sixteen. It glows faintly, so that it shows through the storm.
    private static void Dome(MeshBuilder builder)
    {
        // Each pass makes a fifth: one triangle at the top, two in the belt and one at the bottom.
        // Corner numbers beyond 9 come round to the first ones again, since 10 * 36 is a full
        // turn.
        for (int i = 0; i < 5; i++)
        {
            Facets(Vector3.UnitY, Corner(i * 2), Corner(i * 2 + 2), 2);
            Facets(Corner(i * 2), Corner(i * 2 + 1), Corner(i * 2 + 2), 2);
            Facets(Corner(i * 2 + 1), Corner(i * 2 + 2), Corner(i * 2 + 3), 2);
            Facets(-Vector3.UnitY, Corner(i * 2 + 1), Corner(i * 2 + 3), 2);
        }

        // Even corners form the upper ring and odd ones the lower, 36 degrees apart.
        static Vector3 Corner(int i) => Quaternion.Yaw(i * 36).Rotate(new Vector3(0, i % 2 == 0 ? 0.5f : -0.5f, 1)).Normalized();

        void Facets(Vector3 a, Vector3 b, Vector3 c, int cuts)
        {
            if (cuts == 0)
            {
                // The corners do not wind the same way in all four calls above, so the outward
                // direction is given separately.
                var middle = (a + b + c).Normalized();
                var centre = Vector3.UnitY * DomeY;
                float tone = Noise.Hash((int)(middle.X * 90), (int)(middle.Y * 90), (int)(middle.Z * 90));
                builder.Surface = new Surface(Rgb.Mix(0x98a4b0, 0xe6e8e4, tone), Gloss: 0.45f, Glow: 0.05f);
                builder.Face(middle, centre + a * DomeRadius, centre + b * DomeRadius, centre + c * DomeRadius);
                return;
            }

            // Midpoints are pushed out to the unit sphere before the next cut, otherwise the
            // pieces would stay flat in the first twenty faces.
            Vector3 ab = (a + b).Normalized(), bc = (b + c).Normalized(), ca = (c + a).Normalized();
            Facets(a, ab, ca, cuts - 1);
            Facets(b, bc, ab, cuts - 1);
            Facets(c, ca, bc, cuts - 1);
            Facets(ab, bc, ca, cuts - 1);
        }
    }
}
