namespace Brakmoor.Engine.Ui;

/// <summary>
/// The start and end of a box along one axis of its parent: a fraction of the parent's length (the anchor)
/// plus an offset. Pinning one side keeps the distance to it; pinning both stretches the box.
/// </summary>
internal struct Extent()
{
    public float AnchorMin = .5f, AnchorMax = .5f, Min, Max;

    /// <summary>True if no size was given: the box takes the size of its content, or the available space.</summary>
    public bool Fits = true;

    /// <summary>From the last layout: the distance from the parent's beginning, the length, and that of the content.</summary>
    public float At, Length, Content;

    private bool _holdsNear, _holdsFar;

    public readonly float Size => Max - Min;

    /// <summary>The length it requests from a parent that arranges its children.</summary>
    public readonly float Wish => !Fits ? Size : float.IsNaN(Content) ? 0 : Content;

    public void HoldNear(float distance)
    {
        float size = Size;
        _holdsNear = true;
        AnchorMin = 0;
        Min = distance;
        if (_holdsFar)
            Fits = false;
        else
            (AnchorMax, Max) = (0, distance + size);
    }

    public void HoldFar(float distance)
    {
        float size = Size;
        _holdsFar = true;
        AnchorMax = 1;
        Max = -distance;
        if (_holdsNear)
            Fits = false;
        else
            (AnchorMin, Min) = (1, -distance - size);
    }

    public void SetSize(float size)
    {
        Fits = false;
        if (_holdsNear)
            (_holdsFar, AnchorMax, Max) = (false, 0, Min + size);
        else if (_holdsFar)
            Min = Max - size;
        else
            (Min, Max) = ((Min + Max - size) / 2, (Min + Max + size) / 2);
    }

    /// <summary>Returns the start and end in a parent of this length.</summary>
    public readonly (float From, float To) In(float parent)
    {
        float from = AnchorMin * parent + Min, to = AnchorMax * parent + Max;
        if (!Fits)
            return (from, to);
        if (float.IsNaN(Content))   // nothing that has a size: takes the room there is
            return (_holdsNear ? from : 0, _holdsFar ? to : parent);

        // Grows away from the pinned side, but never beyond the parent.
        float room = _holdsNear ? parent - from : _holdsFar ? to : parent;
        float length = Math.Min(Content, Math.Max(0, room));
        from -= AnchorMin * length;
        return (from, from + length);
    }
}
