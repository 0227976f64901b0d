namespace Brakmoor.Engine.Ui;

/// <summary>
/// The start and end of a box along one axis of its parent: a fraction of the parent's length (the anchor)
/// plus an offset. Pinning one side keeps the distance to it; pinning both stretches the box.
/// </summary>
internal struct Extent()
{
    public float AnchorMin = .5f, AnchorMax = .5f, Min, Max;

    /// <summary>True if no size was given: the box takes the size of its content, or the available space.</summary>
    public bool FitsContent = true;

    /// <summary>From the last layout: the distance from the parent's beginning, the length, and that of the content.</summary>
    public float At, Length, Content;

    private bool _isStartPinned, _isEndPinned;

    public readonly float Size => Max - Min;

    /// <summary>The length it requests from a parent that arranges its children.</summary>
    public readonly float PreferredLength => !FitsContent ? Size : float.IsNaN(Content) ? 0 : Content;

    public void PinStart(float distance)
    {
        float size = Size;
        _isStartPinned = true;
        AnchorMin = 0;
        Min = distance;
        if (_isEndPinned)
        {
            FitsContent = false;
            return;
        }

        AnchorMax = 0;
        Max = distance + size;
    }

    public void PinEnd(float distance)
    {
        float size = Size;
        _isEndPinned = true;
        AnchorMax = 1;
        Max = -distance;
        if (_isStartPinned)
        {
            FitsContent = false;
            return;
        }

        AnchorMin = 1;
        Min = -distance - size;
    }

    public void SetSize(float size)
    {
        FitsContent = false;
        if (_isStartPinned)
        {
            _isEndPinned = false;
            AnchorMax = 0;
            Max = Min + size;
        }
        else if (_isEndPinned)
        {
            Min = Max - size;
        }
        else
        {
            float centre = (Min + Max) / 2;
            Min = centre - size / 2;
            Max = centre + size / 2;
        }
    }

    /// <summary>Returns the start and end in a parent of this length.</summary>
    public readonly (float From, float To) Resolve(float parent)
    {
        float from = AnchorMin * parent + Min, to = AnchorMax * parent + Max;
        if (!FitsContent)
            return (from, to);
        if (float.IsNaN(Content))   // nothing that has a size: takes the room there is
            return (_isStartPinned ? from : 0, _isEndPinned ? to : parent);

        // Grows away from the pinned side, but never beyond the parent.
        float room = _isStartPinned ? parent - from : _isEndPinned ? to : parent;
        float length = Math.Min(Content, Math.Max(0, room));
        from -= AnchorMin * length;
        return (from, from + length);
    }
}
