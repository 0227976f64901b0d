using Brakmoor.Client.App;
using Brakmoor.Client.Content.Sounds;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Client.Content;

/// <summary>The scene behind the menu: the hangar and its sounds.</summary>
public static class MenuScene
{
    [Template(SceneList.Folder + nameof(SceneType.Menu), IsHeavy = true)]
    private static SceneObject Create() => new()
    {
        Children =
        [
            HangarRoom.Create(),
            new SceneObject("Camera") { At = new(-1.6f, 1.35f, -9.3f), Turned = new(0, 11, 0), Components = [new Camera { FieldOfView = 41 }] },
            SceneSounds.Of(SceneType.Menu),
        ],
    };
}
