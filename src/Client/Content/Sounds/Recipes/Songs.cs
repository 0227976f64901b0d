using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Music. Each song ends on a quiet bar, so a track may stop there or loop.</summary>
internal static class Songs
{
    public static readonly Recipe[] All =
    [
        Play("MenuMusic", MenuMusic.Song),
        Play("IronReel", IronReel.Song),
        Play("ScrapyardJig", ScrapyardJig.Song),
    ];

    private static Recipe Play(string name, Song song) =>
        new(name, song.Seconds, take => Band.Play(song, take)) { Loops = true, Loudness = -20 };
}
