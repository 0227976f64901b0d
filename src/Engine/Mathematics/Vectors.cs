namespace Brakmoor.Engine.Mathematics;

/// <summary>Vector extensions. y is up, z forward, x right; angles are in degrees.</summary>
public static class Vectors
{
    /// <summary>Shorter vectors have no direction.</summary>
    private const float Tiny = 1e-5f;

    extension(Vector3 vector)
    {
        public bool IsFinite() => Vector3.AllWhereAllBitsSet(Vector3.IsFinite(vector));

        /// <summary>Returns a unit vector, or zero if the vector is too short to have a direction.</summary>
        public Vector3 Normalized() => vector.Length() is > Tiny and < float.PositiveInfinity and var length ? vector / length : default;

        /// <summary>With y set to 0.</summary>
        public Vector3 Flat() => new(vector.X, 0, vector.Z);

        /// <summary>As seen from above.</summary>
        public Vector2 XZ() => new(vector.X, vector.Z);

        public Vector2 XY() => new(vector.X, vector.Y);

        public Vector3 ClampLength(float longest) => vector.LengthSquared() > longest * longest ? vector.Normalized() * longest : vector;

        /// <summary>Its component along a direction.</summary>
        public Vector3 Project(Vector3 direction)
        {
            var unit = direction.Normalized();
            return unit * Vector3.Dot(vector, unit);
        }

        public Vector3 ProjectOnPlane(Vector3 normal) => vector - vector.Project(normal);

        /// <summary>The yaw that points in this direction: 0 is +z, 90 is +x.</summary>
        public float Heading() => MathF.Atan2(vector.X, vector.Z) * MathX.Rad2Deg;

        /// <summary>0 to 180; 0 when either has no length.</summary>
        public static float Angle(Vector3 from, Vector3 to) =>
            MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to) + 0f) * MathX.Rad2Deg;

        /// <summary>Positive if a positive rotation about the axis leads from one to the other, as +z to +x about +y.</summary>
        public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
            Vector3.Angle(from, to) * MathX.Sign(Vector3.Dot(axis, Vector3.Cross(from, to)));

        /// <summary>Clamped, unlike <see cref="Vector3.Lerp(Vector3, Vector3, float)"/>.</summary>
        public static Vector3 LerpClamped(Vector3 from, Vector3 to, float part) => Vector3.Lerp(from, to, MathX.Clamp01(part));

        public static Vector3 MoveTowards(Vector3 from, Vector3 to, float step) =>
            Vector3.DistanceSquared(from, to) <= step * step ? to : from + (to - from).Normalized() * step;
    }

    extension(Vector2 vector)
    {
        public bool IsFinite() => float.IsFinite(vector.X) && float.IsFinite(vector.Y);

        /// <summary>Returns a unit vector, or zero if the vector is too short to have a direction.</summary>
        public Vector2 Normalized() => new Vector3(vector, 0).Normalized().XY();

        public Vector2 ClampLength(float longest) => vector.LengthSquared() > longest * longest ? vector.Normalized() * longest : vector;

        /// <summary>Maps it onto the ground plane: y becomes z.</summary>
        public Vector3 OnGround(float height = 0) => new(vector.X, height, vector.Y);
    }
}
