using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>An instrument and its position in the mix.</summary>
/// <param name="Home">The key (MIDI number) of the C in which the written octave begins; 0 for drums, which have no key.</param>
/// <param name="Level">The loudness of a normal note in LUFS, relative to the others: the song is normalised later.</param>
/// <param name="Pan">From -1 (left) to 1 (right).</param>
/// <param name="Wet">The fraction that is sent to the reverb.</param>
public sealed record Instrument(string Name, int Home, double Level, double Pan, double Wet, Func<Take, Note, Signal> Play)
{
    private readonly Lazy<double> _loudness = new(() =>
    {
        var note = new Note(Home == 0 ? 0 : Pitch.ToHz(Home + 9), .5, Note.Normal, 0);
        return Loudness.Of(Play(new(note.Seconds), note));
    });

    public bool IsDrum => Home == 0;

    /// <summary>Every note is played twice, left and right, for width.</summary>
    public bool Doubled { get; init; }

    public double Gain => Math.Pow(10, (Level - _loudness.Value) / 20);
}
