/*
 * Shows image effects on their own, outside the chain of a camera. The first page photographs the
 * mill battle into a render target, passes that through blur and bloom modules, and then switches
 * the camera over to depth and normals. The second needs no scene: it paints two textures and
 * shows them through mesh effects that work out texture coordinates from the screen. The
 * photographs depend on their order, since the camera is changed between them.
 */
using Brakmoor.Client.Toolbox;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Playground.Picture;

/// <summary>The pages of image effects that no scene of the game uses.</summary>
internal static class PostProcessingPages
{
    private const int Width = 960, Height = 540;

    [Page("modules", "Above: a blur at its two intensities. Below: plain bloom, and the normals of the scene. Behind them: its depth.")]
    private static void Modules(World world)
    {
        var main = MillBattle.Stage(world);
        world.Run(1.3f);
        // Taken while the camera still has its normal image effect; the blur and bloom below start
        // from this picture.
        var sharp = Photograph(main);

        using var blur = new QVBlurModule { IntensityPass0 = 0.25f, IntensityPass1 = 0.7f };
        var soft = Process(blur, sharp);
        // Selects the second intensity. The source is again the sharp picture, so the two blurs
        // don't add up.
        blur.PassIndex = 1;
        var blurred = Process(blur, sharp);
        using var bloom = new BloomModule { Threshold = 0.55f, Intensity = 1.5f };
        // Bloom takes two sources in this order: the sharp picture, then the stronger blur.
        var bloomed = Process(bloom, sharp, blurred);

        // The normal effect makes way for the depth components, so the next photograph shows
        // normals. The camera keeps these components afterwards, which is why the page has depth
        // behind its pictures.
        main.SceneObject.Get<ImageEffect>()!.IsEnabled = false;
        main.SceneObject.AddComponent(new RenderDepthMap(new DepthViewModule(main) { Range = 90 }));
        main.SceneObject.AddComponent(new RenderDepth());
        var normals = Photograph(main);

        RenderTarget[] images = [soft, blurred, bloomed, normals];
        world.Add(new Canvas { Children = [.. images.Select((image, i) => InCorner(image.Texture, i))] });
    }

    [Page("screen-uv", "Left: windows onto a texture that covers the screen. Right: a texture tiled over images of any size.")]
    private static void ScreenUv(World world)
    {
        // Red and green hold u and v, so a window's colour tells which part of the texture it
        // shows. Blue rises and falls with the distance from (0.3, 0.5), one ring for each 1/15.
        var rings = Texture.Paint(512, (u, v) => new Vector4(u, v, MathX.PingPong(new Vector2(u - 0.3f, v - 0.5f).Length() * 30, 1), 1));
        // White where u and v lie in the same half, dark where they don't: (0.2, 0.2) is white,
        // (0.7, 0.2) dark. Repeated, this makes a chequerboard.
        var tile = Texture.Paint(64, (u, v) => u < 0.5f == v < 0.5f ? Vector4.One : new Vector4(0.2f, 0.3f, 0.4f, 1), repeats: true);
        var turning = Framed(new RawImage(rings), new ScreenSpaceUV(), left: 480, bottom: 380, size: 320);
        turning.AddComponent(new EveryFrame(static (own, seconds) => own.LocalEulerAngles = new Vector3(0, 0, 20 + seconds * 20)));
        world.Add(new Canvas
        {
            Children =
            [
                Framed(new RawImage(rings), new ScreenSpaceUV(), left: 100, bottom: 240, size: 400),
                turning,
                Framed(new RawImage(tile) { UsesSecondUv = true }, new ScreenTileUV(), left: 1040, bottom: 440, size: 200),
                Framed(new RawImage(tile) { UsesSecondUv = true }, new ScreenTileUV(), left: 1300, bottom: 290, size: 500),
            ],
        });
    }

    /// <summary>
    /// Lends the camera a target for one drawing and takes it away again, so that the camera
    /// doesn't go on drawing into the returned picture.
    /// </summary>
    private static RenderTarget Photograph(Camera camera)
    {
        var image = new RenderTarget(Width, Height);
        camera.Target = image;
        camera.Draw();
        camera.Target = null;
        return image;
    }

    private static RenderTarget Process(PostProcessModule module, params ReadOnlySpan<RenderTarget> source)
    {
        var result = new RenderTarget(Width, Height);
        module.ProcessImage(result, source);
        return result;
    }

    /// <summary>
    /// Corners count from the top left, row by row: 3 gives left 1200 and top 675, and with the
    /// size added ends exactly at 1920 by 1080.
    /// </summary>
    private static SceneObject InCorner(Texture image, int corner) =>
        new RawImage(image) { Box = { Left = corner % 2 * 1200, Top = corner / 2 * 675, Width = 720, Height = 405 } };

    private static SceneObject Framed(RawImage image, MeshEffect effect, float left, float bottom, float size)
    {
        image.Box.Left = left;
        image.Box.Bottom = bottom;
        image.Box.Width = image.Box.Height = size;
        return image.SceneObject.AddComponent(effect);
    }
}
