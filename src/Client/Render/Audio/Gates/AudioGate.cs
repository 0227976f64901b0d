namespace Brakmoor.Client.Render.Audio;

/// <summary>Drops a sound that follows the last one that passed within its crop time. Without settings, everything passes.</summary>
public sealed class AudioGate(AudioGateSettings? settings, Clock clock) : IGateFilter
{
    private double _PassedTimestamp = double.NegativeInfinity;

    public bool PassThrow()
    {
        if (settings != null && clock.Now <= _PassedTimestamp + settings.CropTime)
            return false;

        _PassedTimestamp = clock.Now;
        return true;
    }
}
