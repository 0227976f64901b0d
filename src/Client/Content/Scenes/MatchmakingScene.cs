using Brakmoor.Client.App;
using Brakmoor.Client.Content.Sounds;

namespace Brakmoor.Client.Content;

/// <summary>What is seen and heard between the hangar and the battle.</summary>
public static class MatchmakingScene
{
    [Template(SceneList.Folder + nameof(SceneType.Matchmaking))]
    private static SceneObject Create() => new() { Children = [SceneSounds.Of(SceneType.Matchmaking)] };
}
