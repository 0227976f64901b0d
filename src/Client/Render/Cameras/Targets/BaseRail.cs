namespace Brakmoor.Client.Render.Cameras;

/// <summary>A short line along a vehicle, between its object's first two children on the forward axis.</summary>
public abstract class BaseRail : Component
{
    /// <summary>Viewed within this many degrees of its axis, a rail is treated as a point.</summary>
    private const float EndOnAngle = 10;

    private float _Length;

    public Vector3 MidPoint => GetLerpPoint(0.5f);

    protected Transform RailStart => SceneObject.Children[0].Transform;

    protected Transform RailEnd => SceneObject.Children[1].Transform;

    /// <summary>Returns the rear end for a direction along the rail, the front end for the reverse, the middle for one across.</summary>
    public Vector3 Project(Vector3 direction) => MidPoint - Transform.Forward * (Vector3.Dot(direction, Transform.Forward) * _Length / 2);

    /// <summary>Returns the point on the rail that is closest to a ray.</summary>
    public Vector3 Raycast(Vector3 position, Vector3 direction) =>
        GetClosestPointOnSegment(MidPoint, Transform.Forward, position, direction, _Length);

    /// <summary>The point of a segment (middle, axis, length) that is closest to a line. Both directions have length 1.</summary>
    public Vector3 GetClosestPointOnSegment(Vector3 linePoint1, Vector3 lineVec1, Vector3 linePoint2, Vector3 lineVec2, float length)
    {
        float cosine = Vector3.Dot(lineVec1, lineVec2);
        float sineSquared = 1 - cosine * cosine;
        if (sineSquared <= 0 || Vector3.Angle(lineVec1, MidPoint - linePoint2) is < EndOnAngle or > 180 - EndOnAngle)
            return MidPoint;

        var between = linePoint1 - linePoint2;
        float along = (cosine * Vector3.Dot(lineVec2, between) - Vector3.Dot(lineVec1, between)) / sineSquared;
        return linePoint1 + lineVec1 * MathX.Clamp(along, -length / 2, length / 2);
    }

    public Vector3 GetLerpPoint(float t) => Vector3.LerpClamped(RailStart.Position, RailEnd.Position, t);

    protected override void OnCreated() => _Length = Vector3.Distance(RailStart.Position, RailEnd.Position);
}
