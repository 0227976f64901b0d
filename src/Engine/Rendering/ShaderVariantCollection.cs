using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// Shader variants to compile ahead of use, defined by a sample scene. Drivers finish a shader only
/// on its first draw, so the sample is drawn once, at the stage's quality, into a hidden target.
/// </summary>
/// <param name="sample">Builds a light and a few things around the origin.</param>
public sealed class ShaderVariantCollection(Func<SceneObject> sample)
{
    private const int PictureSize = 16;

    /// <summary>Without a window there is nothing to do.</summary>
    public void WarmUp(World world)
    {
        if (world.Stage.Painter == null)
            return;

        using var target = new RenderTarget(PictureSize, PictureSize);
        var camera = new Camera { Target = target };
        var root = world.Add(new SceneObject { Children = [sample(), new SceneObject { At = new(0, 1, -5), Components = [camera] }] });
        try
        {
            camera.Draw();

            // Its last step is another program while colours drift apart.
            camera.Aberration = 1;
            camera.Draw();
        }
        finally
        {
            root.DestroyNow();
        }
    }
}
