namespace Brakmoor.Engine.Animation;

/// <summary>Tracks that play together. A template builds a clip with direct references to the objects that it animates.</summary>
public sealed class Clip(string name, float length = 0)
{
    public string Name => name;
    public float Length => length;
    public bool IsLooping { get; init; }
    public Track[] Tracks { get; init; } = [];
    public Marker[] Markers { get; init; } = [];

    /// <summary>Samples all tracks at a time, without calling markers.</summary>
    public void Show(float time)
    {
        foreach (var track in Tracks)
            track.Show(time);
    }

    /// <summary>Advances from a time and returns the new time.</summary>
    internal float Advance(float from, float seconds)
    {
        float to = from + seconds;
        bool wraps = IsLooping && length > 0 && to >= length;
        float time = wraps ? to % length : Math.Min(to, length);
        Show(time);

        // A marker fires when its time is passed or the clip ends: once per loop, at any frame rate.
        if (from < length || length == 0)
            CallMarkers(from, to >= length ? float.PositiveInfinity : to);
        if (wraps)
            CallMarkers(0, time);
        return time;
    }

    private void CallMarkers(float from, float before)
    {
        foreach (var marker in Markers)
            if (marker.Time >= from && marker.Time < before)
                marker.Call.CallEach();
    }
}

/// <summary>A callback at one time of a clip.</summary>
public sealed record Marker(float Time, Action Call, string Name = "");
