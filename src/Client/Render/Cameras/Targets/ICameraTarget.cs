namespace Brakmoor.Client.Render.Cameras;

/// <summary>What a camera follows.</summary>
public interface ICameraTarget
{
    CameraBehaviourType RequestedCameraBehaviour { get; }

    ViewRail? CameraTargetRail { get; }

    Vector3 CenterPosition { get; }

    Vector3 CurrentVelocity { get; }
}

/// <summary>The point that a camera turns around.</summary>
public static class CameraTargetExtensions
{
    /// <summary>The end of its rail that is nearer to a camera that looks in this direction; without a rail, its centre.</summary>
    public static Vector3 PivotFor(this ICameraTarget target, Vector3 viewDirection) =>
        target.CameraTargetRail.IfAlive()?.Project(viewDirection) ?? target.CenterPosition;
}
