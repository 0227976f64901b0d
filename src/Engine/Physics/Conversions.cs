/*
 * Copies components one by one in the same order, without changing axes, sign or unit, so
 * positions, velocities and normals all convert alike.
 */
using Jitter2.LinearMath;

namespace Brakmoor.Engine.Physics;

/// <summary>Converts between the engine's vectors and the solver's.</summary>
internal static class Conversions
{
    public static JVector ToSolver(this Vector3 vector) => new(vector.X, vector.Y, vector.Z);

    public static JQuaternion ToSolver(this Quaternion rotation) => new(rotation.X, rotation.Y, rotation.Z, rotation.W);

    public static Vector3 ToEngine(this JVector vector) => new(vector.X, vector.Y, vector.Z);

    public static Quaternion ToEngine(this JQuaternion rotation) => new(rotation.X, rotation.Y, rotation.Z, rotation.W);
}
