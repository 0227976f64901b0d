/*
 * Finds or creates one cache component for the active scene and hands out one LargePicture per
 * sprite, so elements showing the same sprite share its texture. Get requests painting at the
 * current screen scale, and OnUpdate repeats the request for the held pictures when that scale
 * changes. LargePicture itself skips a repaint that gains too little sharpness.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>Holds the large pictures of one scene. It is a root of that scene, so they are released with it.</summary>
internal sealed class LargePictureCache : Component
{
    private readonly Dictionary<Sprite, LargePicture> _pictures = [];
    private float _screenScale;

    public static LargePictureCache Of(World world)
    {
        var scene = world.Scenes.Active;
        return scene.Roots.Select(root => root.Get<LargePictureCache>()).FirstOrDefault(cache => cache != null)
            ?? scene.Add(new LargePictureCache()).Get<LargePictureCache>()!;
    }

    public LargePicture Get(Sprite sprite)
    {
        if (!_pictures.TryGetValue(sprite, out var picture))
        {
            picture = new LargePicture(sprite);
            _pictures.Add(sprite, picture);
        }

        Request(picture);
        return picture;
    }

    protected override void OnUpdate()
    {
        if (World.Screen.Scale == _screenScale)
            return;

        _screenScale = World.Screen.Scale;
        foreach (var picture in _pictures.Values)
            Request(picture);
    }

    protected override void OnDestroyed() => _pictures.Clear();

    private void Request(LargePicture picture)
    {
        // Without a painter nothing is painted, and the picture has no texture until a later
        // request.
        bool hasWindow = World.Stage.Painter != null;
        if (hasWindow)
            picture.Request(World.Screen.Scale, World.Resources.LoadsInBackground);
    }
}
