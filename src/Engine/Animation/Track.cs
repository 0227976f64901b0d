namespace Brakmoor.Engine.Animation;

/// <summary>One thing that a clip changes over time.</summary>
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

    /// <summary>A camera or any other object on a smooth way through poses, which come in the order of their times.</summary>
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

    /// <summary>At rest at both ends; between them it passes each pose in the direction from the one before to the one after.</summary>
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

/// <summary>Where an object is in its parent at one time.</summary>
public readonly record struct PoseKey(float Time, Vector3 Position, Quaternion Rotation)
{
    public static PoseKey Looking(float time, Vector3 from, Vector3 at) => new(time, from, Quaternion.LookRotation(at - from));
}
