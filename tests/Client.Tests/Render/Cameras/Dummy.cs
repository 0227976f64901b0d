namespace Brakmoor.Client.Tests.Render.Cameras;

/// <summary>A fake vehicle with what cameras need: a position, a view rail and a locked target.</summary>
internal sealed class Dummy : Component, ICameraTarget, ICameraFocus
{
    public Dummy() => SceneObject.Children = [Rail(CameraTargetRail)];

    public CameraBehaviourType RequestedCameraBehaviour => CameraBehaviourType.Vehicle;
    public ViewRail CameraTargetRail { get; } = new();
    public Vector3 CenterPosition => Transform.Position;
    public Vector3 CurrentVelocity { get; set; }

    public IFocusable? FocusedTarget { get; set; }
    public bool FocusedTargetVisible { get; set; } = true;
    public bool AimIsValid { get; set; } = true;
    public float FocusedTargetDistance => Vector3.Distance(CenterPosition, FocusedTarget!.FocusPosition);
    public float TargetSignedHorizontalAngle => 0;
    public float VerticalTargetAngle => MathF.Asin((FocusedTarget!.FocusPosition - CenterPosition).Normalized().Y) * MathX.Rad2Deg;
    public float MinVertViewAngle => -25;
    public float MaxVertViewAngle => 25;

    /// <summary>Two metres along z, around the origin.</summary>
    public static SceneObject Rail(BaseRail rail) => new()
    {
        Components = [rail],
        Children = [new SceneObject { At = -Vector3.UnitZ }, new SceneObject { At = Vector3.UnitZ }],
    };
}
