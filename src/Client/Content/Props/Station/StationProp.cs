namespace Brakmoor.Client.Content;

/// <summary>A prop that snow drifts against.</summary>
public abstract record StationProp : Prop
{
    /// <summary>The convex (x, z) outlines of its foot, counter-clockwise from above.</summary>
    public abstract IEnumerable<Vector2[]> Outlines { get; }
}
