using Brakmoor.Engine.Navigation;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>
/// A path consists of straight lines, but a fast vehicle drives arcs, which can end in the walls beside the path. So the next
/// moments of the drive are simulated, and the path's first leg is rotated as far as needed to keep them on the mesh.
/// </summary>
internal static class Swerve
{
    private const float StepSeconds = 0.15f;

    /// <summary>Steps per simulation. The first ones hold the swerve; the rest follow the path.</summary>
    private const int Steps = 10, SwervingSteps = 5;

    /// <summary>Simulations assume at least this speed, as a slower vehicle is about to accelerate (m/s).</summary>
    private const float MinSpeed = 6;

    /// <summary>The mesh keeps a margin to every wall: only this far beyond its edge does a hull touch one (m).</summary>
    private const float Margin = 1;

    /// <summary>A step costs its distance off the mesh; a step lost to a crash costs more than any of those.</summary>
    private const float CostOfLostStep = 2 * Margin;

    private const float CostOfDegree = 0.002f;

    /// <summary>Search radius for the ground, which on slopes is above or below a horizontal step (m).</summary>
    private const float GroundSearch = 3;

    /// <summary>From the gentlest to the sharpest.</summary>
    private static readonly float[] Angles = [0, 15, -15, 35, -35, 60, -60, 90, -90, 120, -120, 150, -150, 180];

    /// <summary>Returns the swerve angle in degrees to the right, or 0 if there is enough room.</summary>
    /// <param name="next">The corner that the first leg leads to.</param>
    public static float Choose(Navigator navigation, List<Vector3> corners, int next, Motion motion)
    {
        var start = motion with { Place = corners[0], Speed = MathF.Max(motion.Speed, MinSpeed) };
        float best = 0, minCost = float.MaxValue;
        foreach (float angle in Angles)
        {
            float cost = CostOfDegree * MathF.Abs(angle);
            if (cost >= minCost)
                break;

            cost += TryOut(navigation, corners, next, start, angle);
            if (cost < minCost)
            {
                best = angle;
                minCost = cost;
            }
        }
        return best;
    }

    private static float TryOut(Navigator navigation, List<Vector3> corners, int next, Motion motion, float angle)
    {
        var swerve = Quaternion.Yaw(angle).Rotate((corners[next] - motion.Place).Flat());
        float cost = 0;
        for (int step = 0; step < Steps; step++)
        {
            if (HasPassed(motion.Place, corners, next) && ++next == corners.Count)
                break;

            bool isSwerving = angle != 0 && step < SwervingSteps;
            motion = motion.SteeredAlong(isSwerving ? swerve : (corners[next] - motion.Place).Flat(), StepSeconds);
            bool hasGround = navigation.FindNearest(motion.Place, GroundSearch, out var ground);
            float offMesh = (ground.Position - motion.Place).Flat().Length();
            if (!hasGround || offMesh > Margin)
                return cost + CostOfLostStep * (Steps - step);

            motion = motion with { Place = motion.Place with { Y = ground.Position.Y } };
            cost += offMesh;
        }
        return cost;
    }

    /// <summary>The last corner must be reached; any other may be passed at a distance.</summary>
    private static bool HasPassed(Vector3 place, List<Vector3> corners, int corner)
    {
        var way = (corners[corner] - place).Flat();
        bool isBehind = Vector3.Dot(way, corners[corner] - corners[corner - 1]) < 0;
        return way.Length() < Route.LookAhead || (isBehind && corner < corners.Count - 1);
    }
}
