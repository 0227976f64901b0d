/*
 * Lays the lines of one deck as flat quads, then wears and shades them to match that deck's paint.
 * Line, Ring and Arrow all end in Quad, which takes each corner's height from _height. That
 * function is shared state: Hangar and RampArrows replace it and do not put it back. So each
 * instance serves one call of FlightDeck or Hangar, and the paint passed in must be the one made
 * for the same deck.
 */
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>
/// The lines on both decks. They are triangles, because a texture would blur at the driver's flat angle, and the ground's shader
/// lets the deck show through where they are worn.
/// </summary>
internal sealed class DeckMarkings
{
    /// <summary>
    /// Lift keeps the lines from flickering against the steel. Piece is the length into which solid
    /// lines are cut, so that they can follow a curved deck.
    /// </summary>
    private const float Lift = 0.02f, Piece = 2.5f;

    private readonly MeshBuilder _builder = new();
    private Func<float, float> _height = Ship.DeckHeight;

    public MeshData FlightDeck(DeckPaint paint)
    {
        // The signs of end and side mirror one quarter of the deck onto all four.
        foreach (int end in (int[])[-1, 1])
        {
            foreach (int side in (int[])[-1, 1])
            {
                Line(White, 0.5f, new(side * 11, end * 15), new(side * 11, end * 112));
                Line(Yellow, 0.7f, new(side * 14.2f, 0), new(side * 14.2f, end * 14.2f), dash: 1.4f);
                Line(Yellow, 0.7f, new(0, end * 14.2f), new(side * 14.2f, end * 14.2f), dash: 1.4f);
                Line(Soot, 0.22f, new(side * 6.5f, end * 44), new(side * 6.5f, end * 81));
                for (float x = 2; x < 10; x += 2.2f)
                    Line(White, 1.1f, new(side * x, end * 103), new(side * x, end * 111));
            }

            Line(Yellow, 0.6f, new(0, end * 17), new(0, end * 38), dash: 4);
            Line(Yellow, 0.6f, new(0, end * 86), new(0, end * 102), dash: 4);
            Line(White, 0.4f, new(-34, 0), new(-34, end * 62), dash: 3);
            Line(White, 0.4f, new(-34, end * 62), new(-21, end * 82), dash: 3);
            Line(Red, 0.5f, new(21, 0), new(21, end * 30), dash: 2);
            Ring(White, new(0, end * 58), 10.6f, 0.45f);
            // The number goes straight to the builder and not through Quad, so it needs its own
            // Lift. At the stern it is turned round.
            using (_builder.At(0, Lift, end * 75.5f, pitch: -90, yaw: end < 0 ? 180 : 0))
                _builder.HullNumber(White, 0, 0, 8);
        }

        // These climb the take-off ramp, from height 0 at 112 to 10.5 at 148, which works because
        // each piece takes its heights from the deck.
        foreach (float x in (float[])[-9, 0, 9])
            Line(x == 0 ? Yellow : White, 0.7f, new(x, 112), new(x, 148));
        // Must come last, because RampArrows leaves _height set to a ramp's slope.
        foreach (var ramp in Ship.Ramps)
            RampArrows(ramp);
        return Worn(paint, DeckPaint.FlightDeck);
    }

    public MeshData Hangar(DeckPaint paint)
    {
        _height = _ => Ship.HangarFloor;
        foreach (int end in (int[])[-1, 1])
        {
            foreach (int side in (int[])[-1, 1])
            {
                Line(Yellow, 0.9f, new(side * 12.4f, 0), new(side * 12.4f, end * 12), dash: 1.2f);
                Line(Yellow, 0.9f, new(0, end * 12.4f), new(side * 12, end * 12.4f), dash: 1.2f);
                Line(Yellow, 0.25f, new(side * 25.5f, 0), new(side * 25.5f, end * (side < 0 ? 24 : 46)));
            }

            Line(White, 0.3f, new(22.5f, end * 47), new(22.5f, end * 8), dash: 2.5f);
            Line(White, 0.3f, new(-3, end * 36), new(-3, end * 20), dash: 2.5f);
            Line(Yellow, 0.25f, new(-16, end * 53), new(16, end * 53));
            Line(Soot, 0.5f, new(-17, end * 27), new(28, end * 27));
            Line(Red, 0.3f, new(-17, end * 28.2f), new(28, end * 28.2f), dash: 1.5f);
            Ring(White, new(1, end * 43), 8, 0.3f);
            foreach (float z in (float[])[22, 19])
                Arrow(new(-22.5f, end * z), end);
        }
        return Worn(paint, Ship.Hangar);
    }

    private void RampArrows(Area ramp)
    {
        // Ramps descend towards the middle, so one astern has its top at Aft and runs down to +z,
        // and one ahead is the reverse.
        int down = ramp.Z < 0 ? 1 : -1;
        float top = ramp.Z < 0 ? ramp.Aft : ramp.Fore;
        _height = z => Ship.RampHeight(ramp, z);
        // Counted from the top down the slope. The first two lie wholly on the deck before it, as
        // an arrow is 3.1 long.
        foreach (float way in (float[])[-7, -4, 3, 11, 19, 27])
            Arrow(new(ramp.X, top + way * down), down);
    }

    private void Arrow(Vector2 tail, int direction)
    {
        _builder.Surface = Coat(Yellow);
        foreach (float side in (float[])[-2.6f, 2.6f])
            Quad(At(side, 0), At(0, 2), At(0, 3.1f), At(side, 1.1f));

        Vector2 At(float across, float along) => tail + new Vector2(across, along * direction);
    }

    private void Line(uint colour, float width, Vector2 from, Vector2 to, float dash = 0)
    {
        _builder.Surface = Coat(colour);
        float length = Vector2.Distance(from, to), piece = dash > 0 ? dash : Piece;
        Vector2 along = (to - from) / length, across = new Vector2(along.Y, -along.X) * width / 2;
        // Gaps are as long as dashes, and the first dash starts half a dash in. With a dash of 4
        // over a length of 21, dashes start at 2, 10 and 18, and the last is cut at 21. With no
        // dash the pieces join up. A line of no length draws nothing.
        for (float way = dash / 2; way < length; way += piece + dash)
        {
            Vector2 start = from + along * way, end = from + along * MathF.Min(way + piece, length);
            Quad(start - across, end - across, end + across, start + across);
        }
    }

    private void Ring(uint colour, Vector2 middle, float radius, float width)
    {
        const int sides = 40;
        _builder.Surface = Coat(colour);
        // The last side ends at a full turn, where the first began, so the ring closes. The width
        // is added outside the radius.
        for (int i = 0; i < sides; i++)
            Quad(At(i, radius), At(i + 1, radius), At(i + 1, radius + width), At(i, radius + width));

        Vector2 At(int side, float distance) =>
            middle + new Vector2(float.CosPi(side * 2f / sides), float.SinPi(side * 2f / sides)) * distance;
    }

    private void Quad(params Vector2[] corners) =>
        _builder.Face(Vector3.UnitY, [.. corners.Select(corner => corner.OnGround(_height(corner.Y) + Lift))]);

    private MeshData Worn(DeckPaint paint, Area texture)
    {
        // Must come before the change below, which works per vertex: on long pieces, wear and
        // shade would be blended from the far corners alone.
        _builder.Mesh.Split(2.7f);
        _builder.Mesh.Change(vertex =>
        {
            float x = vertex.Position.X, z = vertex.Position.Z;
            float kept = MathX.SmoothStep(0.2f, 0.65f, Noise.Cloud(x * 0.4f, z * 0.4f, octaves: 2, seed: 5));
            // Uses the same shade as the deck's texture, so lines darken near props along with the
            // steel around them.
            uint shaded = Rgb.Scale(vertex.Surface.Colour, paint.Shade(x, z));
            return vertex with { Edge = 0.06f + kept * 0.62f, Surface = vertex.Surface.Tint(shaded) };
        });
        // The area must be the one the deck's texture was painted for, or the lines would look up
        // the wrong spot.
        return ShipFloors.Mapped(_builder.Mesh, texture);
    }
}
