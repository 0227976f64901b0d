namespace Brakmoor.Client.Content.Sounds;

/// <summary>One note in its place: when, how loud, and where on the stage.</summary>
public readonly record struct Cue(Instrument Instrument, Note Note, double At, double Volume, double Pan);
