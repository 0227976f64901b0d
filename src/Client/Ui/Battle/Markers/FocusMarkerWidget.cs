using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Four corners around the target, as wide as the area in which aiming at it counts.</summary>
public sealed class FocusMarkerWidget : QVMarkerWidget<FocusMarkerData>
{
    /// <summary>Reference units; an enemy right in front is not framed by the whole screen.</summary>
    private const float Largest = 420;

    private readonly TargetFrame _frame = new();

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/Focus")]
    public FocusMarkerWidget() => Children = [_frame];

    protected override void HandleData(FocusMarkerData data)
    {
        if (Camera is not { } camera)
            return;

        _frame.Side = Math.Min(Largest, data.Size / (2 * MathF.Tan(camera.FieldOfView * MathX.Deg2Rad / 2)) * ParentSize.Y);
        _frame.WillHit = data.AimIsValid;
    }
}
