using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Ui;

/// <summary>A corner of a quad, in the GPU's layout.</summary>
/// <param name="Position">Screen pixels.</param>
/// <param name="Texture">See <see cref="Patch"/>.</param>
/// <param name="Grey">0 keeps the colours, 255 is fully desaturated.</param>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct Vertex(Vector2 Position, Vector2 Texture, uint Colour, uint Grey)
{
    public static Vertex Mix(Vertex a, Vertex b, float part) => new(
        Vector2.Lerp(a.Position, b.Position, part),
        Vector2.Lerp(a.Texture, b.Texture, part),
        Corners.Mix(a.Colour, b.Colour, part),
        a.Grey);
}
