namespace Brakmoor.Client.Render.Effects;

/// <summary>A part of an effect that runs for a while.</summary>
public interface IPlayableVFX
{
    bool IsPlaying { get; }

    void Play();

    void Stop();
}
