namespace Brakmoor.Client.Render.Cameras;

/// <summary>
/// Turns the drag into this frame's turn. With a target locked on to, the drag moves the view's offset from that target instead,
/// and the camera turns to keep that offset, which slowly decays to zero.
/// </summary>
public sealed class GameInputProcess : LegacyCameraProcess
{
    /// <summary>Minimum turn rate of a drag towards the target, in degrees per second. Fades out at <see cref="PullReach"/>.</summary>
    private const float Pull = 4.2f;

    private const float PullReach = 15;

    /// <summary>The share of the pull that works without a drag.</summary>
    private const float Creep = 0.2f;

    private const float OnTarget = 0.025f, Still = 0.001f;

    private float _FocusOffset;
    private bool _FocusedTargetDirty;

    /// <summary>From the direction of the target to the view direction, as seen from above.</summary>
    public static float GetTargetSignedHorAngle(Vector3 sourcePos, Vector3 targetPos, Vector3 cameraForward) =>
        Vector3.SignedAngle((targetPos - sourcePos).Flat().Normalized(), cameraForward, Vector3.UnitY);

    public override void InitializeData(GameCameraData data)
    {
        this.Inject();
        this.Listen<FocusTargetChanged>(_ => _FocusedTargetDirty = true);
        data.Sensitivity = DefaultData.NormalSensitivity;
    }

    public override void UpdateData(GameCameraData data)
    {
        float input = data.Drag * data.Sensitivity * data.InputVelocitySensitivityCoeff;
        if (data is not { Target: { } vehicle, FocusedTarget: { } target } || !HoldsOnToTarget(data))
        {
            data.HorizontalAngleDelta = input;
            _FocusedTargetDirty = true;
            return;
        }

        // Where the camera will be if it does not turn. Its last position would be a frame behind the vehicle.
        var viewpoint = FinalizationProcess.GetCameraPosition(
            vehicle, data.PlaneForward, data.HorDistance, data.Height, data.VelocityOffset);
        float presentOffset = GetTargetSignedHorAngle(viewpoint, target.FocusPosition, data.PlaneForward);

        // A new target starts at the offset that the view has, so that nothing jumps.
        if (_FocusedTargetDirty)
        {
            _FocusOffset = presentOffset;
            _FocusedTargetDirty = false;
        }

        _FocusOffset = ZeroBelow(OnTarget, Moved(_FocusOffset, input));
        data.HorizontalAngleDelta = ZeroBelow(Still, _FocusOffset - ZeroBelow(OnTarget, presentOffset));
    }

    /// <summary>With a mouse, the view never follows an enemy that is hidden or not under the crosshair.</summary>
    private static bool HoldsOnToTarget(GameCameraData data) =>
        data.GameInput is not { ScreenInputWidget.IsDirect: true }
        || data.FocusController is { FocusedTargetVisible: true, AimIsValid: true };

    private float Moved(float offset, float input)
    {
        float distance = MathF.Abs(offset);
        float pull = MathF.Min(distance, Pull * Clock.Delta * (1 - MathX.Clamp01(distance / PullReach)));
        int towardsTarget = -Direction(offset), dragged = Direction(input);
        float way = MathF.Max(MathF.Abs(input), dragged == towardsTarget ? pull : 0);
        return offset + towardsTarget * Creep * pull + dragged * way;
    }

    private static int Direction(float angle) => angle > Still ? 1 : angle < -Still ? -1 : 0;

    private static float ZeroBelow(float least, float angle) => MathF.Abs(angle) < least ? 0 : angle;
}
