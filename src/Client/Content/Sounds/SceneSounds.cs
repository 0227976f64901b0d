using Brakmoor.Client.Render.Audio;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>The music and ambience of each scene.</summary>
public static class SceneSounds
{
    /// <summary>Creates the one object that a scene's template needs for its music and ambience.</summary>
    public static SceneObject Of(SceneType scene) => scene switch
    {
        SceneType.Loading => new SceneObject("Sounds"),
        SceneType.Menu => Sounds("HangarAmbience", "MenuMusic"),
        SceneType.Matchmaking => new SceneObject("Sounds") { Components = [new Surroundings("HangarAmbience")] },
        SceneType.Tutorial1 => Battle(SceneType.LumberMill),
        _ => Battle(scene),
    };

    /// <summary>The search for a battle often takes only two seconds, so the last scene's music goes on.</summary>
    public static bool KeepsMusic(Scene scene) => scene.Name == $"{SceneType.Matchmaking}";

    private static SceneObject Battle(SceneType map) => Sounds($"{map}Ambience", "IronReel", "ScrapyardJig");

    private static SceneObject Sounds(string place, params string[] music) => new("Sounds")
    {
        Components = [new Surroundings(place), new SceneAudioData { AmbientTracks = [.. music.Select(name => new AudioTrackData(name))] }],
    };
}
