namespace Brakmoor.Client.Render.Cameras;

/// <summary>Tilts towards the target that is locked on to and, while it is seen, zooms in and slows a drag away from it.</summary>
public sealed class FocusProcess : LegacyCameraProcess
{
    private const float FullZoomDistance = 83.33333f;

    public override void UpdateData(GameCameraData data)
    {
        if (data is not { FocusController: { } focus, FocusedTarget: { } target })
            return;

        float drop = -(target.FocusPosition - data.Position).Normalized().Y;
        data.TargetVerticalAngle = MathF.Asin(MathX.Clamp(drop, -1, 1)) * MathX.Rad2Deg;

        // It tilts towards a hidden target too, and must then keep its vehicle in the picture.
        float elevation = MathX.InverseLerp(focus.MinVertViewAngle, focus.MaxVertViewAngle, focus.VerticalTargetAngle);
        data.TargetHeight =
            DefaultData.NormalHeight + MathX.Lerp(DefaultData.MaxFocusedHeightOffset, DefaultData.MinFocusedHeightOffset, elevation);
        if (!focus.FocusedTargetVisible)
            return;

        float farness = focus.FocusedTargetDistance / FullZoomDistance;
        data.TargetFOV = DefaultData.NormalFOV + MathX.Lerp(DefaultData.MaxFocusedFOVAdd, DefaultData.MinFocusedFOVAdd, farness);

        bool dragsTowardsTarget = (data.Drag < 0) == (focus.TargetSignedHorizontalAngle > 0);
        float slowing = dragsTowardsTarget ? 1 : MathF.Tan(data.TargetFOV / 2 * MathX.Deg2Rad) * DefaultData.FocusedSensitivity;
        data.Sensitivity = DefaultData.NormalSensitivity * slowing;
    }
}
