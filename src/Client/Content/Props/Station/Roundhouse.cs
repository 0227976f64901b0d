/*
 * Supplies the ground floor for a landmark: its lamp, outline and solid, and House, which draws
 * the walls side by side around the origin. It draws nothing by itself, so a derived type calls
 * House from its own Build and includes base.Lamps and base.Solids when it adds more.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The round concrete house on which each of the two tall landmarks stands, so that both teams get the same cover.</summary>
public abstract record Roundhouse : StationProp
{
    public const float Radius = 6.5f, Height = 4.8f;

    private const int Sides = 12;

    /// <summary>
    /// From the axis to the middle of a flat side, 6.5 * cos 15° = 6.28; Radius reaches the
    /// corners.
    /// </summary>
    private static readonly float WallDistance = Radius * float.CosPi(1f / Sides);
    private static readonly Vector3 Bulb = Quaternion.Yaw(15).Rotate(new Vector3(0, Height - 0.5f, Radius + 1));

    public override IEnumerable<BakedLamp> Lamps => [new(Bulb, Reach: 13)];
    public override IEnumerable<Vector2[]> Outlines => [Cover.Circle(Radius, Sides)];

    public override IEnumerable<SceneObject> Solids() => [Cover.Upright(Cover.Circle(Radius + 0.1f, Sides), Height)];

    protected static void House(MeshBuilder builder, uint bandColour, string name, int seed)
    {
        // The length of one side, 13 * sin 15° = 3.36, so that neighbouring panels meet at the
        // corners.
        float width = Radius * 2 * float.SinPi(1f / Sides);
        for (int side = 0; side < Sides; side++)
        {
            // The extra 15 degrees point at the middle of a side instead of a corner, as they do
            // for Bulb, which thus hangs over the first door.
            using var _ = builder.At(0, 0, 0, yaw: 15 + side * 30);
            builder.Panel(0, 1.6f, WallDistance, width, 3.6f,
                Surfaces.Concrete.Tint(Rgb.Scale(0x9a9d9e, 0.9f + 0.2f * Noise.Hash(side, seed))));
            builder.Panel(0, 4.1f, WallDistance, width, 1.4f, StationKit.Paint.Tint(bandColour));
            builder.Surface = Surfaces.Concrete.Tint(0x75797d);
            // Only the right-hand corner gets its post here; the next side's left corner is the
            // same one.
            builder.Box(width / 2, Height / 2, WallDistance, 0.45f, Height, 0.4f, bevel: 0);
            builder.Icicles(new(-width / 2, Height, WallDistance + 0.35f), new(width / 2, Height, WallDistance + 0.35f), 1.2f, seed + side);
            // Sides 0 and 6 lie opposite each other and get the doors.
            if (side % 6 == 0)
            {
                builder.Door(0, WallDistance, bandColour);
                builder.Stencil(name, 0, 3.85f, WallDistance + 0.04f, 0.62f, StationKit.Lettering);
            }
            else
            {
                builder.Window(new(0, 2.4f, WallDistance), 1.7f, 0.8f, 2, 1, isLit: side % 3 != 2);
            }
        }
        builder.Surface = Frost.Snow;
        builder.Lathe([new(Radius, Height), new(Radius + 0.45f, Height), new(Radius + 0.4f, Height + 0.35f),
            new(Radius - 1, Height + 0.7f), new(0, Height + 1)], 0, Sides);
        builder.Lamp(Bulb, Bulb * new Vector3(0.85f, 1.08f, 0.85f));
    }
}
