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

    /// <summary>
    /// Those at the border make room for each other gradually and keep their order, so none slides over another. The view can turn faster
    /// than that, so whoever is yet to arrive is given a free place at once.
    /// </summary>
    /// <param name="ceiling">The highest position; a stack that would exceed it is pushed down.</param>
    public void Process(float seconds, float ceiling)
    {
        _Trackers.Sort(static (lower, upper) => lower.AdjustedPosition.CompareTo(upper.AdjustedPosition));
        float roomAbove = 0;
        foreach (var tracker in _Trackers)
        {
            tracker.HasArrived &= tracker.DesiredWidth > NoRoom;
            if (tracker.HasArrived)
                roomAbove += tracker.DesiredWidth;
        }

        float step = seconds * MarkerDampening, top = 0;
        foreach (var tracker in _Trackers)
        {
            if (!tracker.HasArrived)
                continue;

            roomAbove -= tracker.DesiredWidth;
            float place = Math.Min(Math.Max(tracker.DesiredPosition, top + tracker.DesiredWidth / 2), ceiling - roomAbove);
            top = place + tracker.DesiredWidth / 2;
            tracker.AdjustedPosition = MathX.Lerp(tracker.AdjustedPosition, place, step);
        }

        foreach (var tracker in _Trackers)
        {
            if (tracker.HasArrived)
                continue;

            tracker.AdjustedPosition = FindRoom(tracker.DesiredPosition, ceiling);
            tracker.HasArrived = tracker.DesiredWidth > NoRoom;
        }
    }

    /// <summary>Returns the free position that is nearest to the desired one.</summary>
    private float FindRoom(float desired, float ceiling)
    {
        float above = desired, below = desired;
        for (int i = 0; i < _Trackers.Count; i++)
        {
            Avoid(_Trackers[i], ref above, side: 1);
            Avoid(_Trackers[^(i + 1)], ref below, side: -1);
        }

        return above <= ceiling && (below < 0 || above - desired <= desired - below) ? above : below;
    }

    private static void Avoid(ConrolPointTracker other, ref float position, int side)
    {
        if (other.HasArrived && MathF.Abs(position - other.AdjustedPosition) < other.DesiredWidth)
            position = other.AdjustedPosition + side * other.DesiredWidth;
    }

    /// <summary>One marker's desired height, the space it needs and the height it is given.</summary>
    public sealed class ConrolPointTracker
    {
        public float DesiredPosition { get; private set; }
        public float DesiredWidth { get; private set; }
        public float AdjustedPosition { get; internal set; }

        /// <summary>Whether it is at the border, where it keeps the others away.</summary>
        internal bool HasArrived { get; set; }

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
