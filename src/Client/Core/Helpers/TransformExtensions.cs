namespace Brakmoor.Client.Core;

/// <summary>Helpers for teleporting objects and finding positions for them.</summary>
public static class TransformExtensions
{
    /// <summary>Also teleports the object's body, so that the next physics step does not move it back.</summary>
    public static void TeleportTo(this Transform transform, Vector3 position, Quaternion rotation)
    {
        if (transform.SceneObject.Get<RigidBody>() is { } body)
            body.Teleport(position, rotation);
        else
            transform.SetPositionAndRotation(position, rotation);
    }

    /// <summary>Returns the nearest point on a circle around a target, rotated by some degrees.</summary>
    /// <param name="clockWise">Holds for a target ahead or to the right; for one to the left the sense is reversed.</param>
    public static Vector3 GetNearestPositionAroundTarget(
        this Transform transform, Vector3 targetPosition, float radius, float degreesStep, bool clockWise)
    {
        var direction = (targetPosition - transform.Position).Normalized();
        float side = MathX.Sign(Vector3.Dot(direction, transform.Right)) * (clockWise ? 1 : -1);
        return targetPosition - Quaternion.Yaw(side * degreesStep).Rotate(direction) * radius;
    }
}
