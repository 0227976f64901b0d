namespace Brakmoor.Client.Render.Audio;

/// <summary>The sounds whose volume is changed together.</summary>
public enum AudioGroup
{
    SFX = 0,
    Music = 1,
}
