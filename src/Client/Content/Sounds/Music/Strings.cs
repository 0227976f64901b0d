using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Plucked and bowed instruments.</summary>
public static class Strings
{
    /// <summary>Hammered dulcimer: two steel strings a note on a wide wooden box.</summary>
    public static readonly Instrument Dulcimer = new("Dulcimer", 60, -27, -.3, .3, (take, note) =>
    {
        double ring = Math.Min(3.5, 900 / note.Hz), bright = .35 + .4 * note.Force;
        var pair = take.String(note.Hz * .9994, ring * .8, ring, bright, .25) + take.String(note.Hz * 1.0008, ring * .8, ring, bright, .25);
        return Released(Box(pair, 190, 410).HighShelf(2000, -8) * .35, note.Seconds + .9);
    });

    /// <summary>An old guitar, picked.</summary>
    public static readonly Instrument Guitar = new("Guitar", 48, -28, .35, .22, (take, note) =>
        Released(Box(take.String(note.Hz, 2.2, Math.Min(3, 500 / note.Hz), .3 + .35 * note.Force, .42), 105, 210) * .6,
            note.Seconds + .12));

    /// <summary>The same strings through a hot amplifier and a worn loudspeaker: short, tight blows.</summary>
    public static readonly Instrument Chug = new("Chug", 36, -27, 0, .06, (take, note) =>
    {
        double ring = Math.Min(note.Seconds * 2.2, 2.5);
        double fifth = note.Hz * 1.4983, length = note.Seconds + .05;
        var strings = take.String(note.Hz, length, ring, .55, .38) + take.String(fifth, length, ring, .5, .38) * .7;
        var amplifier = (strings.Highpass(90) * (5 + 7 * note.Force)).Drive(1).Lowpass(5200).Drive(1.6);
        return Released(amplifier.Highpass(85).Bell(260, 3, .8).Bell(1500, 2, .8).Lowpass(3300).Lowpass(4200), note.Seconds);
    })
    { Doubled = true };

    /// <summary>Bass: thick strings, with a pure tone below them so that small speakers and large ones both have it.</summary>
    public static readonly Instrument Bass = new("Bass", 36, -24, 0, .03, (take, note) =>
    {
        double length = note.Seconds + .06;
        var body = take.Sine(note.Hz, length) * Envelope.Decay(Math.Max(1.4, length * 2), .006) * .62;
        return Released((take.String(note.Hz, length, 3, .3 + .2 * note.Force, .45).Lowpass(1600) * 1.3 + body * .8)
            .Drive(1.5), note.Seconds);
    });

    /// <summary>Fiddle: a bowed string through the body's formants, with vibrato once the note has settled.</summary>
    public static readonly Instrument Fiddle = new("Fiddle", 60, -21.5, .3, .4, (take, note) =>
    {
        double length = note.Seconds + .08;
        var hand = 1 + take.Sine(take.Near(5.6), length) * [(0, 0), (.18, 0), (.45, .0055)];
        var hz = hand * [(0, note.Hz * .985), (.045, note.Hz)];
        var bow = take.Saw(hz, length) * take.Wander(9, .25, length) + take.Pink(length).Band(note.Hz * 2, 1.5) * .14;
        var box = bow.Lowpass(1500 + 2600 * note.Force).Bell(290, 5, 2).Bell(480, 4, 2).Bell(1100, 3, 1.5).Bell(2600, -5, 1).Highpass(170);
        return box * Envelope.Swell(Math.Min(.05, note.Seconds / 4), Math.Max(0, note.Seconds - .05), .08);
    });

    /// <summary>A broad string section in the background.</summary>
    public static readonly Instrument Ensemble = new("Ensemble", 60, -38, 0, .5, (take, note) =>
    {
        double length = note.Seconds + .7;
        var desks = Signal.Silence(length);
        for (int desk = 0; desk < 4; desk++)
            desks += take.Saw(take.Wander(3, .008, length) * (note.Hz * take.Near(1, .003)), length);
        return desks.Lowpass([(0, 400), (Math.Min(.8, note.Seconds), 900 + 900 * note.Force)]).Highpass(160)
            * Envelope.Swell(.28, Math.Max(.02, note.Seconds - .28), .7);
    })
    { Doubled = true };

    private static Signal Box(Signal strings, double air, double wood) => strings.Bell(air, 5, 2.5).Bell(wood, 3, 2).Highpass(air * .6);

    private static Signal Released(Signal sound, double seconds) => sound.Cut(seconds, .06);
}
