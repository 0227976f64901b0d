using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Brick, stone and slate. Their joints cost no triangles: they share one wear texture, at different scales.</summary>
public static class Masonry
{
    private const int Columns = 16, Rows = 32;

    // The gloss tells them apart after they were tinted.
    public static readonly Surface Brick = new(0x80564a, Gloss: 0.111f);
    public static readonly Surface Stone = new(0x888074, Gloss: 0.112f);
    public static readonly Surface Slate = new(0x5a5e6c, Gloss: 0.413f);

    public static bool IsMasonry(Surface surface) => BlockSize(surface) != Vector2.Zero;

    /// <summary>Replaces the wear texture of a solid material. Red is a block's tone, green its face.</summary>
    public static Texture Courses() => Texture.Paint(512, repeats: true, colour: (u, v) =>
    {
        int row = (int)(v * Rows);
        float along = u * Columns + row * 0.5f + Noise.Hash(row, 3) * 0.3f;
        float x = along % 1, y = v * Rows % 1;
        float face = MathX.SmoothStep(0.02f, 0.1f, MathF.Min(MathF.Min(x, 1 - x) * 2, MathF.Min(y, 1 - y)));
        float stain = Noise.Cloud(u * 4, v * 4, octaves: 4, period: 4, seed: 3);
        float runs = Noise.Cloud(u * 32, MathF.Abs(v - 0.5f) * 4, octaves: 2, period: 32, seed: 5);
        float grit = Noise.Cloud(u * 64, v * 64, octaves: 2, period: 64);
        float tone = Noise.Hash((int)along % Columns, row) * 0.85f + stain * 1.1f + runs * 0.5f + grit * 0.45f - 0.95f;
        return new Vector4(MathX.Clamp01(tone) * face, face * (0.1f + 0.45f * y + 0.6f * grit), 0, 1);
    });

    /// <summary>Maps a vertex so that the courses are level, whichever way its wall or roof faces, and adds damp and soot.</summary>
    public static Vertex Lay(Vertex vertex)
    {
        var (position, normal) = (vertex.Position, vertex.Normal);
        var along = Vector3.Cross(Vector3.UnitY, normal).Normalized();
        var flat = MathF.Abs(normal.Y) > 0.88f && vertex.Surface.Gloss != Slate.Gloss
            ? position.XZ() / 1.6f
            : new Vector2(Vector3.Dot(position, along), Vector3.Dot(position, Vector3.Cross(normal, along)));

        float blotch = Noise.Cloud((position.X + position.Z) * 0.23f + 90, position.Y * 0.3f + position.X * 0.05f, octaves: 2, seed: 8);
        float damp = (1 - MathX.SmoothStep(0, 2.5f, position.Y)) * 0.35f + MathX.SmoothStep(0.4f, 0.75f, blotch) * 0.45f;
        return vertex with
        {
            Uv = flat / (BlockSize(vertex.Surface) * new Vector2(Columns, Rows)),
            Surface = vertex.Surface.Tint(Rgb.Mix(vertex.Surface.Colour, 0x3c3e34, damp)),
        };
    }

    private static Vector2 BlockSize(Surface surface) =>
        surface.Gloss == Brick.Gloss ? new(0.46f, 0.19f)
        : surface.Gloss == Stone.Gloss ? new(0.8f, 0.38f)
        : surface.Gloss == Slate.Gloss ? new(0.42f, 0.4f)
        : Vector2.Zero;
}
