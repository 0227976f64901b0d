using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Renders songs. Each distinct note is rendered once and then mixed in wherever the score uses it.</summary>
public static class Band
{
    /// <summary>Seconds for the last notes of a tune to die away.</summary>
    private const double Tail = 2;

    public static Stereo Play(Song song, Take take)
    {
        Signal left = Tape(), right = Tape(), toRoom = Tape();
        foreach (var cues in new Score(song, take).Read().GroupBy(cue => (cue.Instrument, cue.Note)))
        {
            var (instrument, note) = cues.Key;
            var played = instrument.Play(new(note.Seconds, seed: (uint)note.Hz * 7 + note.Take), note);
            foreach (var cue in cues)
            {
                int at = Signal.Count(cue.At);
                var shares = Panning.Shares(cue.Pan);
                left.Lay(played, at, (float)(cue.Volume * shares.Left));
                right.Lay(played, at, (float)(cue.Volume * shares.Right));
                toRoom.Lay(played, at, (float)(cue.Volume * instrument.Wet));
            }
        }

        Fourier.Convolve(toRoom, Rooms.Hall.Left, Rooms.Hall.Right, into: (left, right));
        return new(left, right);

        Signal Tape() => Signal.Silence(take.Loops ? song.Seconds : song.Seconds + Tail, take.Loops);
    }
}
