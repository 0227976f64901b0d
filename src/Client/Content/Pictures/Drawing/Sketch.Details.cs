/*
 * Composes repeated details from the basic calls of Sketch, such as Disc, Fill and Line. Where a
 * detail needs its own origin or clip, it holds the result of At or Inside in a using, so the
 * canvas is restored for the caller.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

// Details that many illustrations share.
public sealed partial class Sketch
{
    private const string GearTooth = "M-17 -76L-11 -100H11L17 -76Z";

    public void Ring(float x, float y, float radius, Colour colour, float width) => Line(Outlines.Circle(radius, x, y), colour, width);

    /// <summary>Light, as three flat discs.</summary>
    public void Halo(float x, float y, float radius, Colour colour)
    {
        Disc(x, y, radius, colour.Fade(.06f));
        Disc(x, y, radius * .78f, colour.Fade(.1f));
        Disc(x, y, radius * .6f, colour.Fade(.16f));
    }

    /// <summary>Stars that get fainter towards the bottom of the area.</summary>
    public void Stars(float left, float top, float width, float height, int count)
    {
        // The fixed seed puts the stars in the same places on every repaint. Adding or reordering
        // random calls changes the whole sky.
        var random = new Random(4);
        for (int star = 0; star < count; star++)
        {
            float depth = random.NextSingle();
            Disc(left + random.NextSingle() * width, top + depth * height, 1 + random.NextSingle(), Hue.Bone.Fade(.6f * (1 - depth)));
        }
    }

    /// <param name="tooth">One tooth of a wheel of radius 100, pointing up.</param>
    public void Cog(float x, float y, float radius, int teeth, Colour colour, float degrees = 0, string tooth = GearTooth)
    {
        // The disc reaches to 80 on the tooth's scale and the default tooth starts at 76, so they
        // overlap without a gap.
        Disc(x, y, radius * .8f, colour);
        for (int i = 0; i < teeth; i++)
        {
            using var _ = At(x, y, radius / 100, degrees + i * 360f / teeth);
            Fill(tooth, colour);
        }
    }

    /// <summary>Slanted warning stripes.</summary>
    public void Stripes(float x, float y, float width, float height, Colour colour, Colour ground, float step = 44)
    {
        using var _ = Inside($"M{x} {y}h{width}v{height}h{-width}Z");
        Box(x, y, width, height, ground);
        // A stripe leans right by the full height, so the first starts that far left to fill the
        // upper left corner; the clip cuts the overhang. The step must be positive for the loop to
        // end.
        for (float at = x - height; at < x + width; at += step)
            Fill($"M{at} {y + height}l{height} {-height}h{step / 2}l{-height} {height}Z", colour);
    }

    public void Rivets(float x, float y, float length, int count, Colour colour, float radius = 3.5f)
    {
        // The ends are included, so 5 rivets over 100 sit 25 apart. The count must be at least 2,
        // as count - 1 is the divisor.
        for (int i = 0; i < count; i++)
            Disc(x + length * i / (count - 1), y, radius, colour);
    }
}
