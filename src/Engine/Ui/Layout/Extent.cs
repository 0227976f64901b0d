namespace Brakmoor.Engine.Ui;

/// <summary>
/// Where a box begins and ends along one axis of its parent: at a part of the parent's length (the anchor)
/// plus a distance. Holding one side keeps the distance to it, holding both stretches.
/// </summary>
internal struct Extent()
{
    public float AnchorMin = .5f, AnchorMax = .5f, Min, Max;

    /// <summary>No size was given: the box takes that of its content, or the room there is.</summary>
    public bool Fits = true;

    /// <summary>From the last layout: the distance from the parent's beginning, the length, and that of the content.</summary>
    public float At, Length, Content;

    private bool _holdsNear, _holdsFar;

    public readonly float Size => Max - Min;

    /// <summary>The length it asks of a parent that arranges its children.</summary>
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

    /// <summary>Begin and end in a parent of this length.</summary>
    public readonly (float From, float To) In(float parent)
    {
        float from = AnchorMin * parent + Min, to = AnchorMax * parent + Max;
        if (!Fits)
            return (from, to);
        if (float.IsNaN(Content))   // nothing that has a size: takes the room there is
            return (_holdsNear ? from : 0, _holdsFar ? to : parent);

        // grows away from the side it holds, but never out of the parent
        float room = _holdsNear ? parent - from : _holdsFar ? to : parent;
        float length = Math.Min(Content, Math.Max(0, room));
        from -= AnchorMin * length;
        return (from, from + length);
    }
}
