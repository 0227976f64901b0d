/*
 * Sums a push away from each vehicle within the separation radius, then bends the course towards
 * that sum and slows the bot by how squarely the others lie ahead. MoveToPointTask applies it
 * before its stuck check, which may still replace the speed with reverse.
 */
using Gameplay.AI.Tasks.Data;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Keeps a bot clear of the vehicles around it: it bends its course away from them, and slows down for those ahead.</summary>
internal static class Separation
{
    public static (Vector3 Direction, float Speed) Apply(
        Vector3 direction, float speed, VehicleController own, IReadOnlyList<VehicleController> all, BlackboardMovementParamsData settings)
    {
        var push = Vector3.Zero;
        for (int index = 0; index < all.Count; index++)
        {
            var toOther = all[index].CenterPosition - own.CenterPosition;
            // Fades linearly to 0 at the radius: 6 m away with a radius of 15 gives 0.6.
            push -= toOther.Normalized() * MathF.Max(0, 1 - toOther.Length() / settings.SeparationRadius);
        }

        var away = push.Flat().Normalized();
        if (away == Vector3.Zero)
            return (direction, speed);

        float strength = MathF.Min(push.Length(), 1);
        float bend = Vector3.SignedAngle(direction.Flat(), away, Vector3.UnitY) * strength * settings.SeparationSteerIntensity;
        float ahead = MathX.Clamp01(-Vector3.Dot(away, own.Transform.Forward));
        // At strength 0.6 and stop intensity 1.75, a vehicle straight ahead gives 1 - 1.05,
        // clamped to a full stop.
        return (Quaternion.Yaw(bend).Rotate(direction), speed * MathX.Clamp01(1 - settings.SeparationStopIntensity * strength * ahead));
    }
}
