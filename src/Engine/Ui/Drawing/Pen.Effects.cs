/*
 * Draws a picture as usual, then rewrites the texture coordinates of the vertices just added,
 * after the effects have run on a temporary copy in local and screen positions.
 */
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Ui;

public sealed partial class Pen
{
    /// <summary>Draws a texture over the element, and lets effects replace the texture coordinates.</summary>
    internal void Picture(Texture texture, Colour colour, MeshEffect[] effects, bool usesSecondUv)
    {
        // Taken before drawing, because clipping decides how many vertices follow, possibly none.
        int first = _batch.Vertices.Length;
        Picture(texture, Area, colour);
        var drawn = _batch.VerticesFrom(first);

        Matrix3x2.Invert(_view.ToScreen, out var toLocal);
        Span<UiVertex> vertices = stackalloc UiVertex[drawn.Length];
        for (int i = 0; i < drawn.Length; i++)
        {
            var onScreen = drawn[i].Position;
            vertices[i] = new UiVertex(Vector2.Transform(onScreen, toLocal), onScreen, Upright(drawn[i].Texture), Uv1: default);
        }

        foreach (var effect in effects)
            effect.ModifyMesh(vertices);
        // Only texture coordinates are copied back, so positions changed by an effect have no
        // influence. The flip is its own inverse and serves both directions.
        for (int i = 0; i < drawn.Length; i++)
            drawn[i] = drawn[i] with { Texture = Upright(usesSecondUv ? vertices[i].Uv1 : vertices[i].Uv0) };

        Vector2 Upright(Vector2 uv) => texture.StartsAtBottom ? uv : uv with { Y = 1 - uv.Y };
    }
}
