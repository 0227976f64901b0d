namespace Brakmoor.Engine.Audio.Synthesis;

public sealed partial class Take
{
    /// <summary>A blow that is felt more than heard: a low tone that drops at once.</summary>
    public Signal Thump(double from, double to, double length) =>
        Sine([(0, from), (length * .3, to), (length, to * .85)], length) * Envelope.Decay(length);

    /// <summary>Hot gas or dust: noise that starts bright and darkens as it dies away.</summary>
    public Signal Blast(double from, double to, double length) =>
        White(length).Lowpass([(0, from), (length * .5, to)]) * Envelope.Decay(length);

    /// <summary>A transient: a few milliseconds of bright noise.</summary>
    public Signal Crack(double above, double length) => White(length).Highpass(above).Lowpass(9000) * Envelope.Decay(length, .0002);

    /// <summary>Metal on metal: a short knock that sets a body ringing. The harder the hammer, the brighter.</summary>
    public Signal Knock(double hardness, params ReadOnlySpan<Mode> body) =>
        (White(.003).Lowpass(hardness) * Envelope.Decay(.003, .0002)).Strike(body).Full();
}
