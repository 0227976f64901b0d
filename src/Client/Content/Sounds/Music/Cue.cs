namespace Brakmoor.Client.Content.Sounds;

/// <summary>A scheduled note: its time, volume and stereo position.</summary>
public readonly record struct Cue(Instrument Instrument, Note Note, double At, double Volume, double Pan);
