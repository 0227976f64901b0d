namespace Brakmoor.Client.Render.Cameras;

/// <summary>Desaturates the image: barely at first, steeply towards the end.</summary>
public sealed class CameraDesaturateProcess(QVGamePostProcessController postProcessController) : LegacyCameraProcess
{
    private const float Steepness = 5;

    private readonly CameraDesaturation _desaturation = new();

    public override void InitializeData(GameCameraData data) => DefaultData.CameraDesaturation = _desaturation;

    public override void UpdateData(GameCameraData data) => Apply();

    // The camera data is not updated once the vehicle is destroyed, which is when the image turns grey.
    protected override void OnLateUpdate() => Apply();

    private void Apply() =>
        postProcessController.ColorCorrection.Desaturation = MathF.Pow(MathX.Clamp01(_desaturation.DesaturationValue), Steepness);
}
