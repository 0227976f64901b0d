namespace Brakmoor.Client.Content.Sounds;

/// <summary>A note for an instrument to render.</summary>
/// <param name="Force">From soft (.4) to accented (1).</param>
/// <param name="Take">Repeated notes differ a little, as played ones do.</param>
public readonly record struct Note(double Hz, double Seconds, double Force, uint Take)
{
    public const double Soft = .4, Normal = .7, Accent = 1;
}
