namespace Brakmoor.Engine.Audio;

/// <summary>What the game wants of one voice. The default is silence.</summary>
/// <param name="Number">Changes with every new playback, even of the same recording.</param>
/// <param name="From">The start position in the recording, in seconds.</param>
/// <param name="Gain">Left and right.</param>
internal readonly record struct VoiceOrder(int Number, Recording? Recording, double From, Vector2 Gain, float Pitch, bool Loops);
