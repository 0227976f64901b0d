using System.Collections;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>
/// Some bars of music: chords, and what each instrument plays. Bars are separated by |; a bar's symbols divide it evenly.
/// A part shorter than the chords is repeated.
/// <list type="bullet">
/// <item>Tunes: <c>d f# a' .</c> notes; <c>~d</c> with a grace note; <c>.</c> holds on, <c>-</c> is silence;
/// <c>!</c> after a note accents it.</item>
/// <item>Accompaniment: <c>1 5 8 10</c> tones of the chord, <c>*</c> the whole chord.</item>
/// <item>Drums: one letter a step: <c>X</c> loud, <c>x</c> normal, <c>o</c> soft, <c>.</c> nothing.</item>
/// </list>
/// </summary>
public sealed class Section(string chords) : IEnumerable<(Instrument Instrument, string Notes)>
{
    private readonly List<(Instrument, string)> _parts = [];

    public string[] Chords { get; } = Bars(chords);

    public void Add(Instrument instrument, string notes) => _parts.Add((instrument, notes));

    /// <summary>Returns a copy with more instruments.</summary>
    public Section With(params ReadOnlySpan<(Instrument Instrument, string Notes)> more)
    {
        var fuller = new Section(string.Join('|', Chords));
        fuller._parts.AddRange(_parts);
        fuller._parts.AddRange(more);
        return fuller;
    }

    /// <summary>Returns a copy without the given instruments.</summary>
    public Section Without(params Instrument[] silent)
    {
        var thinner = new Section(string.Join('|', Chords));
        thinner._parts.AddRange(_parts.Where(part => !silent.Contains(part.Item1)));
        return thinner;
    }

    /// <summary>Returns a copy in which every instrument is louder by some decibels.</summary>
    public Section Louder(double decibels)
    {
        var louder = new Section(string.Join('|', Chords));
        louder._parts.AddRange(_parts.Select(part => (part.Item1 with { Level = part.Item1.Level + decibels }, part.Item2)));
        return louder;
    }

    public static string[] Bars(string text) => text.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    public IEnumerator<(Instrument Instrument, string Notes)> GetEnumerator() => _parts.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
