namespace Brakmoor.Engine.Audio;

/// <summary>What the game wants of one voice. The default is silence.</summary>
/// <param name="Number">Changes with every new sound, also if that is the same recording again.</param>
/// <param name="From">The second of the recording at which the voice sets in.</param>
/// <param name="Gain">Left and right.</param>
internal readonly record struct VoiceOrder(int Number, Recording? Recording, double From, Vector2 Gain, float Pitch, bool Loops);
