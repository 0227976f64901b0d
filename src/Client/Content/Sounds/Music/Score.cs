/*
 * Turns a song's text into a flat list of cues. The outer Read walks the sections and keeps the
 * running start time; the inner one finds where each mark of a part begins and ends; Play expands
 * a mark into keys, and Add varies each key slightly and stores it. Use an instance for one Read,
 * since the list is filled and never emptied.
 */
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Parses the written parts of a song into cues, and humanises their timing and force.</summary>
public sealed class Score(Song song, Take take)
{
    private const uint Takes = 2;   // variants of a repeated note
    private const double GraceSeconds = .06, StrumSeconds = .012;

    /// <summary>
    /// Ordered by section, then by part, so the times jump back whenever a new part begins.
    /// </summary>
    private readonly List<Cue> _cues = [];

    public IReadOnlyList<Cue> Read()
    {
        double start = 0;
        foreach (var section in song.Sections)
        {
            foreach (var (instrument, notes) in section)
                Read(section, instrument, Section.Bars(notes), start);
            start += section.Chords.Length * song.BarSeconds;
        }
        return _cues;
    }

    private void Read(Section section, Instrument instrument, string[] bars, double start)
    {
        // A part must repeat a whole number of times: four bars fill eight chords, but three leave
        // 8 % 3 = 2 and throw.
        if (section.Chords.Length % bars.Length != 0)
            throw new FormatException($"{instrument.Name}: {bars.Length} bars do not fill the section's {section.Chords.Length}");

        (string Mark, Chord Chord, double At)? open = null;
        for (int bar = 0; bar < section.Chords.Length; bar++)
        {
            string[] chords = Words(section.Chords[bar]);
            string[] marks = instrument.IsDrum ? Letters(bars[bar % bars.Length]) : Words(bars[bar % bars.Length]);
            for (int i = 0; i < marks.Length; i++)
            {
                // A dot leaves the open note sounding, even over a bar line, because open outlives
                // the bar loop.
                if (marks[i] == ".")
                    continue;
                double at = start + (bar + Lilt((double)i / marks.Length)) * song.BarSeconds;
                Close(at);
                // Integer division shares the marks among the bar's chords: with eight marks and
                // two chords, marks 0 to 3 take the first and 4 to 7 the second.
                if (marks[i] != "-")
                    open = (marks[i], Chord.Parse(chords[i * chords.Length / marks.Length]), at);
            }
        }
        Close(start + section.Chords.Length * song.BarSeconds);

        void Close(double end)
        {
            if (open is { } note)
                Play(instrument, note.Mark, note.Chord, note.At, instrument.IsDrum ? 1 : end - note.At);
            open = null;
        }
    }

    private void Play(Instrument instrument, string mark, Chord chord, double at, double seconds)
    {
        double force = mark.EndsWith('!') || mark == "X" ? Note.Accent : mark == "o" ? Note.Soft : Note.Normal;
        int[] keys = Keys(instrument, mark.Trim('~', '!'), chord);
        double late = 0;
        if (mark.StartsWith('~'))
        {
            // The grace note lies two semitones above the highest key, and the main note starts
            // later by its length but still ends on time.
            Add(instrument, keys[^1] + 2, at, GraceSeconds, Note.Soft);
            late = GraceSeconds;
        }
        foreach (int key in keys)
        {
            // Keys enter 12 ms apart from the lowest up, each shortened by its delay so that they
            // end together.
            Add(instrument, key, at + late, seconds - late, force);
            late += StrumSeconds;
        }
    }

    private void Add(Instrument instrument, int key, double at, double seconds, double force)
    {
        uint which = (uint)(take.Chance() * Takes);
        var note = new Note(instrument.IsDrum ? 0 : Pitch.ToHz(key), Math.Round(seconds, 2), force, which);
        at = Math.Max(0, at + take.Between(-.004, .004));
        // Gain is measured at normal force, hence the division: an accent gives 1 / .7 = 1.43
        // times the volume.
        double volume = instrument.Gain * force / Note.Normal * take.Near(1, .07);
        if (!instrument.Doubled)
        {
            _cues.Add(new(instrument, note, at, volume, instrument.Pan));
            return;
        }
        // Two copies at .7 carry about the power of one. The right one is 9 ms late and uses
        // another take, so the sides differ.
        _cues.Add(new(instrument, note, at, volume * .7, -.85));
        _cues.Add(new(instrument, note with { Take = which + Takes }, at + .009, volume * .7, .85));
    }

    private static int[] Keys(Instrument instrument, string mark, Chord chord)
    {
        if (instrument.IsDrum)
            return [0];
        if (mark == "*")
            return [.. chord.Close(instrument.Home - 5).Order()];
        if (!char.IsDigit(mark[0]))
            return [instrument.Home + Pitch.Parse(mark, out _)];
        int octaves = mark.Count(c => c == '\'') - mark.Count(c => c == ',');
        return [instrument.Home + chord.Tone(int.Parse(mark.Trim('\'', ','))) + 12 * octaves];
    }

    private double Lilt(double place)
    {
        // Bends time within a beat but leaves whole beats in place. With four beats and a lilt of
        // .52, place .125 is half a beat in and moves to .52 / 4 = .13.
        double beat = place * song.Beats, whole = Math.Floor(beat), part = beat - whole;
        return (whole + (part < .5 ? 2 * part * song.Lilt : song.Lilt + (2 * part - 1) * (1 - song.Lilt))) / song.Beats;
    }

    private static string[] Letters(string text) => [.. text.Where(c => !char.IsWhiteSpace(c)).Select(c => c.ToString())];

    private static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
