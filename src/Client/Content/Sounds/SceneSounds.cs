using Brakmoor.Client.App;
using Brakmoor.Client.Render.Audio;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>What is heard in each scene: its music, and the place itself.</summary>
public static class SceneSounds
{
    /// <summary>An object for the scene's template; that is all that a scene needs to be heard.</summary>
    public static SceneObject Of(SceneType scene) => scene switch
    {
        SceneType.Loading => new SceneObject("Sounds"),
        SceneType.Menu or SceneType.Matchmaking => Sounds("HangarAmbience", "MenuMusic"),
        SceneType.Tutorial1 => Battle(SceneType.LumberMill),
        _ => Battle(scene),
    };

    private static SceneObject Battle(SceneType map) => Sounds($"{map}Ambience", "IronReel", "ScrapyardJig");

    private static SceneObject Sounds(string place, params string[] music) => new("Sounds")
    {
        Components = [new Surroundings(place), new SceneAudioData { AmbientTracks = [.. music.Select(name => new AudioTrackData(name))] }],
    };
}
