using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// Shader variants to compile ahead of use, defined by a sample scene. Drivers finish a shader only
/// on its first draw, so the sample is drawn once, at the stage's quality, into a hidden target.
/// </summary>
/// <param name="sample">Builds a light, a few objects around the origin, and a camera that sees them.</param>
public sealed class ShaderVariantCollection(Func<SceneObject> sample)
{
    private const int PictureSize = 16;

    /// <summary>Without a window there is nothing to do.</summary>
    public void WarmUp(World world)
    {
        if (world.Stage.Painter == null)
            return;

        using var target = new RenderTarget(PictureSize, PictureSize);
        var root = world.Add(sample());
        try
        {
            var camera = root.GetBelow<Camera>() ?? throw new InvalidOperationException("A shader sample needs a camera.");
            camera.Target = target;
            camera.Draw();
        }
        finally
        {
            root.DestroyNow();
        }
    }
}
