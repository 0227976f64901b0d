namespace Brakmoor.Engine.Mathematics;

/// <summary>
/// Quaternion extensions. Angles are in degrees; Euler angles rotate about z, then x, then y. A positive
/// y turns +z towards +x, a positive x tips +z down, and <c>a * b</c> turns by b first.
/// </summary>
public static class Rotations
{
    extension(Quaternion rotation)
    {
        public bool IsFinite() => float.IsFinite(rotation.LengthSquared());

        public Vector3 Rotate(Vector3 vector) => Vector3.Transform(vector, rotation);

        /// <summary>Where its forward axis points about the vertical one, -180 to 180.</summary>
        public float Heading() => rotation.Rotate(Vector3.UnitZ).Heading();

        /// <summary>Each from 0 up to 360.</summary>
        public Vector3 EulerAngles()
        {
            var axes = Matrix4x4.CreateFromQuaternion(rotation);
            float level = MathF.Sqrt(axes.M31 * axes.M31 + axes.M33 * axes.M33);
            float pitch = MathF.Atan2(-axes.M32, level);

            // Looking straight up or down, heading and roll coincide; the whole rotation is reported as heading.
            var (heading, roll) = level > 1e-3f
                ? (MathF.Atan2(axes.M31, axes.M33), MathF.Atan2(axes.M12, axes.M22))
                : (MathF.Atan2(-axes.M13, axes.M11), 0);
            return new Vector3(Positive(pitch), Positive(heading), Positive(roll));
        }

        public static Quaternion Euler(float x, float y, float z) =>
            Quaternion.CreateFromYawPitchRoll(y * MathX.Deg2Rad, x * MathX.Deg2Rad, z * MathX.Deg2Rad);

        public static Quaternion Euler(Vector3 angles) => Quaternion.Euler(angles.X, angles.Y, angles.Z);

        public static Quaternion Yaw(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathX.Deg2Rad);

        public static Quaternion AngleAxis(float degrees, Vector3 axis) =>
            axis.Normalized() == Vector3.Zero
                ? Quaternion.Identity
                : Quaternion.CreateFromAxisAngle(axis.Normalized(), degrees * MathX.Deg2Rad);

        /// <summary>Points +z along a direction, with +y as close as possible to world up.</summary>
        public static Quaternion LookRotation(Vector3 forward) => Quaternion.LookRotation(forward, Vector3.UnitY);

        /// <summary>Points +z along a direction, with +y as close as possible to the given up. Identity for a zero direction.</summary>
        public static Quaternion LookRotation(Vector3 forward, Vector3 up)
        {
            var z = forward.Normalized();
            var x = Vector3.Cross(up, z).Normalized();
            if (x == Vector3.Zero)
                return Quaternion.FromToRotation(Vector3.UnitZ, z);

            var y = Vector3.Cross(z, x);
            return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
        }

        /// <summary>The shortest turn that takes one direction to another.</summary>
        public static Quaternion FromToRotation(Vector3 from, Vector3 to)
        {
            from = from.Normalized();
            to = to.Normalized();
            var axis = Vector3.Cross(from, to);
            if (axis.Normalized() == Vector3.Zero)
                axis = Vector3.Cross(from, MathF.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY);
            return Quaternion.AngleAxis(Vector3.Angle(from, to), axis);
        }

        /// <summary>The turn between two rotations, 0 to 180.</summary>
        public static float Angle(Quaternion from, Quaternion to)
        {
            var between = Quaternion.Conjugate(from) * to;
            return 2 * MathF.Atan2(new Vector3(between.X, between.Y, between.Z).Length(), MathF.Abs(between.W)) * MathX.Rad2Deg;
        }

        /// <summary>Clamped, unlike <see cref="Quaternion.Slerp"/>.</summary>
        public static Quaternion SlerpClamped(Quaternion from, Quaternion to, float part) =>
            Quaternion.Normalize(Quaternion.Slerp(from, to, MathX.Clamp01(part)));
    }

    private static float Positive(float radians) =>
        radians < -1e-6f ? radians * MathX.Rad2Deg + 360 : MathF.Max(radians, 0) * MathX.Rad2Deg;
}
