namespace Brakmoor.Client.Ui.Battle;

/// <summary>Stacks the markers that crowd at one side of the screen, upwards from its middle.</summary>
public sealed class BorderDeclampHandler
{
    private const float MarkerDampening = 7, NoRoom = .01f;

    private readonly List<Tracker> _Trackers = [];

    public Tracker Register()
    {
        _Trackers.Add(new Tracker());
        return _Trackers[^1];
    }

    public void Process(float seconds)
    {
        float step = MathX.Clamp01(seconds * MarkerDampening), top = 0;
        _Trackers.Sort(static (lower, upper) => lower.DesiredPosition.CompareTo(upper.DesiredPosition));
        foreach (var tracker in _Trackers)
        {
            float place = tracker.DesiredPosition;
            if (tracker.DesiredWidth > NoRoom)
            {
                place = Math.Max(place, top + tracker.DesiredWidth / 2);
                top = place + tracker.DesiredWidth / 2;
            }
            tracker.AdjustedPosition = MathX.Lerp(tracker.AdjustedPosition, place, step);
        }
    }

    /// <summary>One marker's claim: the height that it wants, the room that it needs there, and the height that it gets.</summary>
    public sealed class Tracker
    {
        public float DesiredPosition { get; set; }
        public float DesiredWidth { get; set; }
        public float AdjustedPosition { get; internal set; }
    }
}

/// <summary>The two sides of the marker canvas on whose object it stands.</summary>
public sealed class MarkerBorders : Component
{
    public BorderDeclampHandler Left { get; } = new();
    public BorderDeclampHandler Right { get; } = new();

    protected override void OnUpdate()
    {
        Left.Process(Clock.Delta);
        Right.Process(Clock.Delta);
    }
}
