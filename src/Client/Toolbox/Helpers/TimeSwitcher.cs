namespace MorvelLib.Utils;

/// <summary>The sources that can slow or stop the game's time.</summary>
public enum TimeType
{
    Game = 0,
    Pause = 1,
    System = 2,
}

/// <summary>Sets the time scale as the product of separate factors.</summary>
public static class TimeSwitcher
{
    public static void SetTimescale(TimeType id, float scale)
    {
        var scales = ContainerHolder.StateOf<Scales>();
        scales[id] = scale;
        ContainerHolder.World.Clock.Scale = scales.Values.Aggregate(1f, (product, factor) => product * factor);
    }

    /// <summary>Throws for a factor that was never set.</summary>
    public static float GetTimescale(TimeType id) => ContainerHolder.StateOf<Scales>()[id];

    private sealed class Scales : Dictionary<TimeType, float>;
}
