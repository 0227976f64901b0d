namespace Brakmoor.Client.Ui.Battle;

/// <summary>Stacks the markers that crowd at one side of the screen, upwards from its middle.</summary>
public sealed class BorderDeclampHandler
{
    private const float MarkerDampening = 7, NoRoom = .01f;

    private readonly List<ConrolPointTracker> _Trackers = [];

    public ConrolPointTracker Register()
    {
        _Trackers.Add(new ConrolPointTracker());
        return _Trackers[^1];
    }

    /// <param name="ceiling">The highest position; a stack that would exceed it is pushed down.</param>
    public void Process(float seconds, float ceiling)
    {
        _Trackers.Sort(static (lower, upper) => lower.DesiredPosition.CompareTo(upper.DesiredPosition));
        float roomAbove = 0;
        foreach (var tracker in _Trackers)
            roomAbove += tracker.DesiredWidth;

        float step = seconds * MarkerDampening, top = 0;
        foreach (var tracker in _Trackers)
        {
            float place = tracker.DesiredPosition;
            roomAbove -= tracker.DesiredWidth;
            if (tracker.DesiredWidth > NoRoom)
            {
                place = Math.Min(Math.Max(place, top + tracker.DesiredWidth / 2), ceiling - roomAbove);
                top = place + tracker.DesiredWidth / 2;
            }
            tracker.AdjustedPosition = MathX.Lerp(tracker.AdjustedPosition, place, step);
        }
    }

    /// <summary>One marker's desired height, the space it needs and the height it is given.</summary>
    public sealed class ConrolPointTracker
    {
        public float DesiredPosition { get; private set; }
        public float DesiredWidth { get; private set; }
        public float AdjustedPosition { get; internal set; }

        /// <summary>Returns the height that the marker was given last, and asks for another.</summary>
        public float GetAdjustedPosition(float requiredPosition, float requiredWidth)
        {
            DesiredPosition = requiredPosition;
            DesiredWidth = requiredWidth;
            return AdjustedPosition;
        }
    }
}

/// <summary>The left and right borders of the marker canvas it is attached to.</summary>
public sealed class MarkerBorders : Component
{
    public BorderDeclampHandler Left { get; } = new();
    public BorderDeclampHandler Right { get; } = new();

    protected override void OnUpdate()
    {
        float ceiling = ControlPointMarkerWidget.Ceiling(((Box)Transform).Size.Y);
        Left.Process(Clock.Delta, ceiling);
        Right.Process(Clock.Delta, ceiling);
    }
}
