using Brakmoor.Client.Content.Sounds;
using Brakmoor.Client.Ui.Battle;

namespace Brakmoor.Client.Content;

/// <summary>The scene between the hangar and the battle.</summary>
public static class MatchmakingScene
{
    [Template(SceneList.Folder + nameof(SceneType.Matchmaking))]
    private static SceneObject Create() => new() { Children = [new MatchmakingUi(), SceneSounds.Of(SceneType.Matchmaking)] };
}
