namespace Brakmoor.Client.Render.Cameras;

/// <summary>The line along a vehicle that cameras turn around.</summary>
public sealed class ViewRail : BaseRail
{
    /// <summary>The distance of its midpoint ahead of its object.</summary>
    public float GetMidPointOffset() => (RailStart.LocalPosition.Z + RailEnd.LocalPosition.Z) / 2;
}
