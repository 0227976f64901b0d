namespace Brakmoor.Client.Core;

/// <summary>The part of <see cref="Utils"/> that works on vectors and shapes.</summary>
public static class GeometryUtils
{
    extension(Utils)
    {
        /// <summary>Each component on its own.</summary>
        public static Vector3 Clamp(Vector3 vector, float min, float max) =>
            new(MathX.Clamp(vector.X, min, max), MathX.Clamp(vector.Y, min, max), MathX.Clamp(vector.Z, min, max));

        public static Vector3 Divide(Vector3 vector, Vector3 divisor) => vector / divisor;

        /// <summary>The largest absolute value among the components.</summary>
        public static float GetMaxValue(Vector3 vector) => Math.Max(Math.Abs(vector.X), Math.Max(Math.Abs(vector.Y), Math.Abs(vector.Z)));

        public static Vector2 ToVector2(Vector3 vector) => vector.XY();

        /// <summary>Interpolates from the range's x to its y.</summary>
        public static float GetMapValue(Vector2 range, float value) => MathX.Lerp(range.X, range.Y, value);

        public static float GetRandomValue(Vector2 range) => ContainerHolder.World.Random.Range(range.X, range.Y);

        public static float SignedAngle(Vector3 vector, Vector3 to, Vector3 normal) => Vector3.SignedAngle(vector, to, normal);

        /// <summary>Whether a point lies inside the polygon with these corners, by the even-odd rule.</summary>
        public static bool CheckPositionInBounds(Vector2 point, IReadOnlyList<Vector2> bounds)
        {
            bool isInside = false;
            for (int index = 0; index < bounds.Count; index++)
            {
                var (corner, before) = (bounds[index], bounds[(index - 1).RepeatIndex(bounds.Count)]);
                if (point.Y > corner.Y == point.Y > before.Y)
                    continue;

                float crossing = corner.X + (point.Y - corner.Y) / (before.Y - corner.Y) * (before.X - corner.X);
                isInside ^= point.X > crossing;
            }

            return isInside;
        }

        /// <summary>A rectangle that touches the target's right or upper edge is not inside.</summary>
        public static bool Contains(Rect target, Rect rect) =>
            target.Contains(new Vector2(rect.Left, rect.Bottom)) && target.Contains(new Vector2(rect.Right, rect.Top));

        public static bool Contains(int layerMask, int layer) => LayerMask.Contains(layerMask, layer);

        /// <summary>
        /// Spins a body about an axis with a single force, applied at a distance from its centre of mass that gives the torque.
        /// </summary>
        public static void AddTorqueCustom(RigidBody body, Vector3 torqueAxis, float torque, bool ignoresMass = false)
        {
            var push = Vector3.Cross(body.Forward, torqueAxis);
            var point = body.WorldCentreOfMass + Vector3.Cross(push, torqueAxis) * torque;
            body.AddForceAt(ignoresMass ? push * body.Mass : push, point);
        }
    }
}
