namespace Brakmoor.Client.Content.Sounds;

/// <summary>A piece of music as data.</summary>
/// <param name="Tempo">Beats a minute.</param>
/// <param name="Beats">Beats a bar.</param>
public sealed record Song(double Tempo, int Beats, params Section[] Sections)
{
    /// <summary>Where the second half of a beat falls: .5 straight, .56 with a lilt.</summary>
    public double Lilt { get; init; } = .5;

    public double BarSeconds => Beats * 60 / Tempo;
    public double Seconds => Sections.Sum(section => section.Chords.Length) * BarSeconds;
}
