namespace Brakmoor.Engine.Animation;

/// <summary>Tracks that run together for some seconds. A template builds it around the very objects that it moves.</summary>
public sealed class Clip(string name, float length = 0)
{
    public string Name => name;
    public float Length => length;
    public bool IsLooping { get; init; }
    public Track[] Tracks { get; init; } = [];
    public Marker[] Markers { get; init; } = [];

    /// <summary>Puts everything where it is at a time, without calling markers.</summary>
    public void Show(float time)
    {
        foreach (var track in Tracks)
            track.Show(time);
    }

    /// <summary>Plays on from a time, and answers the time that it has come to.</summary>
    internal float Advance(float from, float seconds)
    {
        float to = from + seconds;
        bool wraps = IsLooping && length > 0 && to >= length;
        float time = wraps ? to % length : Math.Min(to, length);
        Show(time);

        // A marker is called as its time is left, or as the clip ends: once in each round, whatever the frames' lengths.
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

/// <summary>Something to be done at one moment of a clip.</summary>
public sealed record Marker(float Time, Action Call, string Name = "");
