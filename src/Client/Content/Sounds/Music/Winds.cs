/*
 * Builds sustained tones from a few oscillators, filters them by the force of the note, and shapes
 * the result with a swell. Each sound is rendered longer than the note's Seconds to leave room for
 * its release. Bellows copies Squeezebox and so must be declared after it.
 */
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Wind instruments.</summary>
public static class Winds
{
    /// <summary>Squeeze-box: two reeds a note, slightly apart, and one an octave below.</summary>
    public static readonly Instrument Squeezebox = new("Squeezebox", 60, -21.5, -.2, .3, (take, note) =>
    {
        double length = note.Seconds + .12;
        // The two pulses differ slightly in pitch and so beat: at 440 Hz they lie about 1.6 Hz
        // apart.
        var reeds = take.Pulse(note.Hz * .9985, .28, length) + take.Pulse(note.Hz * 1.0022, .34, length)
            + take.Saw(note.Hz / 2, length) * .4;
        // Short notes get a quicker attack, and Max keeps the middle time from going negative
        // below .07 seconds.
        var bellows = take.Wander(4, .25, length) * Envelope.Swell(Math.Min(.07, note.Seconds / 3), Math.Max(0, note.Seconds - .07), .12);
        return reeds.Lowpass(1100 + 1100 * note.Force).Bell(620, 3, 1.2).Highpass(120) * bellows;
    })
    { Doubled = true };

    /// <summary>The same, holding chords behind the others.</summary>
    public static readonly Instrument Bellows = Squeezebox with { Name = "Bellows", Level = -34 };

    /// <summary>Low whistle: nearly a pure tone, a breath before it and around it.</summary>
    public static readonly Instrument Whistle = new("Whistle", 72, -26, .12, .5, (take, note) =>
    {
        double length = note.Seconds + .09;
        // This wavers the loudness, not the pitch, and only on notes held beyond .25 seconds.
        var throat = 1 + take.Sine(take.Near(5), length) * [(0, 0), (.25, 0), (.6, .12)];
        var hz = take.Wander(7, .004, length) * [(0, note.Hz * .97), (.05, note.Hz)];
        var tone = take.Sine(hz, length) + take.Sine(hz * 2, length) * .16 + take.Sine(hz * 3, length) * .05;
        var breath = take.Pink(length).Band(note.Hz, 4) * .3 + take.Pink(.05).Band(note.Hz * 2.5, 2) * Envelope.Decay(.05) * .5;
        return (tone * throat + breath) * Envelope.Swell(Math.Min(.045, note.Seconds / 4), Math.Max(0, note.Seconds - .045), .09);
    });

    /// <summary>Horn: gets brighter as it grows louder.</summary>
    public static readonly Instrument Horn = new("Horn", 48, -30, -.1, .45, (take, note) =>
    {
        double length = note.Seconds + .2;
        var lips = take.Saw(note.Hz * .999, length) + take.Saw(note.Hz * 1.0015, length);
        double open = 500 + 1500 * note.Force;
        // The cutoff opens within .09 seconds, then sinks to half: at normal force from 220 to
        // 1550 and down to 775 Hz.
        return lips.Lowpass([(0, 220), (.09, open), (length, open * .5)], .9).Highpass(90)
            * Envelope.Swell(.05, Math.Max(0, note.Seconds - .05), .2);
    });
}
