using Brakmoor.Client.Content;

namespace Brakmoor.Client.Render;

/// <summary>Equips a camera with the components that make its image. A bare camera has no sky, moving shadows or grading.</summary>
public static class Lenses
{
    public static Camera ForBattle(Camera camera) =>
        camera.With(new SkyRenderer(), new ShadowsBufferGenerator(), new HaloRenderer(), new QVGamePostProcessController());

    public static Camera ForMenu(Camera camera) =>
        camera.With(new ShadowsBufferGenerator(), new QVMenuPostProcessController(Looks.Hangar.PostProcessing));

    /// <summary>Makes it a portrait camera that shows items under the hangar's light.</summary>
    public static Camera ForPreviews(Camera camera)
    {
        var config = ItemPreviewConfig.Instance;
        camera.Portrait = config.Look;
        return camera.With(new ShadowsBufferGenerator(), new PostProcessController { ColorCorrection = { LUT = config.LUT } });
    }

    private static Camera With(this Camera camera, params Component[] components)
    {
        foreach (var component in components)
            camera.SceneObject.AddComponent(component);
        return camera;
    }
}
