namespace Brakmoor.Engine.Animation;

/// <summary>One value that a clip animates.</summary>
public sealed class Track(Action<float> show)
{
    /// <summary>A number that follows a curve.</summary>
    public static Track Number(Curve curve, Action<float> set) => new(time => set(curve.Evaluate(time)));

    /// <summary>An object that is active from one time until just before another.</summary>
    public static Track Switch(SceneObject target, float from, float until) => new(time =>
    {
        if (target.IsAlive())
            target.IsActive = time >= from && time < until;
    });

    /// <summary>Moves an object along a smooth path through poses, which must be sorted by time.</summary>
    public static Track Move(SceneObject target, params PoseKey[] poses)
    {
        Curve x = Through(poses, axis: 0), y = Through(poses, axis: 1), z = Through(poses, axis: 2);
        return new Track(time =>
        {
            target.Transform.LocalPosition = new Vector3(x.Evaluate(time), y.Evaluate(time), z.Evaluate(time));
            target.Transform.LocalRotation = RotationAt(poses, time);
        });
    }

    internal void Show(float time) => show(time);

    /// <summary>A Catmull-Rom curve through the poses, with zero velocity at both ends.</summary>
    private static Curve Through(PoseKey[] poses, int axis) => new(poses.Select((pose, i) =>
    {
        bool isEnd = i == 0 || i == poses.Length - 1;
        float slope = isEnd ? 0 : (poses[i + 1].Position[axis] - poses[i - 1].Position[axis]) / (poses[i + 1].Time - poses[i - 1].Time);
        return new CurveKey(pose.Time, pose.Position[axis], slope, slope);
    }));

    private static Quaternion RotationAt(PoseKey[] poses, float time)
    {
        for (int i = 1; i < poses.Length; i++)
            if (time < poses[i].Time)
                return Quaternion.SlerpClamped(
                    poses[i - 1].Rotation, poses[i].Rotation, MathX.SmoothStep(poses[i - 1].Time, poses[i].Time, time));
        return poses[^1].Rotation;
    }
}

/// <summary>An object's local position and rotation at one time.</summary>
public readonly record struct PoseKey(float Time, Vector3 Position, Quaternion Rotation)
{
    public static PoseKey Looking(float time, Vector3 from, Vector3 at) => new(time, from, Quaternion.LookRotation(at - from));
}
