using Brakmoor.Engine.Graphics;
using Raylib_cs;

namespace Brakmoor.Engine.Rendering;

/// <summary>Softens the stair steps of a finished image.</summary>
internal sealed class EdgeSmoothingModule : PostProcessModule
{
    /// <summary>The middle of the image, where its subject is, as fractions of its size.</summary>
    private static readonly Vector2 MiddleCorner = new(0.22f, 0.17f), MiddleSize = new(0.56f, 0.7f);

    public override string ShaderName => "Hidden/PostProcess/EdgeSmoothing";

    /// <summary>Only copies the margins, which halves the cost on a software renderer.</summary>
    public bool OnlyMiddle { get; set; }

    private protected override void OnProcessImage(RenderTarget? destination, ReadOnlySpan<RenderTarget> source)
    {
        if (OnlyMiddle)
        {
            ImageMaterial.Copy(source[0], destination);
            var size = new Vector2(destination?.Width ?? Raylib.GetRenderWidth(), destination?.Height ?? Raylib.GetRenderHeight());
            Vector2 corner = size * MiddleCorner, middle = size * MiddleSize;
            Rlgl.Scissor((int)corner.X, (int)corner.Y, (int)middle.X, (int)middle.Y);
            Rlgl.EnableScissorTest();
        }

        RenderMaterial.Blit(source[0], destination);
        Rlgl.DisableScissorTest();
    }
}
