namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>Two channels. Sounds that the game places in the world stay mono: both channels are then the same signal.</summary>
public sealed record Stereo(Signal Left, Signal Right)
{
    public bool IsMono => ReferenceEquals(Left, Right);

    public static implicit operator Stereo(Signal signal) => new(signal, signal);

    public static Stereo operator +(Stereo a, Stereo b) =>
        a.IsMono && b.IsMono ? a.Left + b.Left : new Stereo(a.Left + b.Left, a.Right + b.Right);

    public static Stereo operator *(Stereo sound, Envelope gain) => sound.Each(side => side * gain);

    public Stereo Each(Func<Signal, Signal> treatment) => IsMono ? treatment(Left) : new Stereo(treatment(Left), treatment(Right));

    /// <summary>Adds a room's reverb, which is stereo even if the sound is mono.</summary>
    public Stereo In(Room room, double wet)
    {
        var middle = IsMono ? Left : (Left + Right) * .5;
        var (left, right) = (middle.SilenceFor(room.Left), middle.SilenceFor(room.Right));
        Fourier.Convolve(middle, room.Left, room.Right, into: (left, right));
        return new(Left + left * wet, Right + right * wet);
    }
}

/// <summary>Pans mono sounds between the speakers.</summary>
public static class Panning
{
    /// <summary>From -1 (left) to 1 (right), equally loud everywhere.</summary>
    public static Stereo Pan(this Signal signal, double place)
    {
        var (left, right) = Shares(place);
        return new(signal * left, signal * right);
    }

    /// <summary>The gain of each speaker for a pan from -1 to 1.</summary>
    public static (double Left, double Right) Shares(double place)
    {
        var (sin, cos) = Math.SinCos((place + 1) * Math.PI / 4);
        return (cos * Math.Sqrt(2), sin * Math.Sqrt(2));
    }
}
