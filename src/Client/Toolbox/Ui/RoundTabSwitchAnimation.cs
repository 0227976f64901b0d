/*
 * Passes one selection fraction to the background and to both contents, which get opposite shares:
 * at 0.25 the selected content has alpha 0.25 and the deselected one 0.75.
 */
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Cross-fades a tab between its selected and its deselected content, and animates its background.</summary>
public sealed class RoundTabSwitchAnimation(RoundTabSwitchBackground background) : TabSwitchAnimation
{
    public required CanvasGroup SelectedCanvasGroup { get; init; }
    public required CanvasGroup DeselectedCanvasGroup { get; init; }

    protected override float Damping => 20;

    protected override void SetAnimationValues(float alpha)
    {
        background.SetAnimationValues(alpha);
        Show(SelectedCanvasGroup, alpha);
        Show(DeselectedCanvasGroup, 1 - alpha);
    }

    private static void Show(CanvasGroup group, float alpha)
    {
        group.Alpha = alpha;
        // A content at zero alpha is deactivated; between the two ends both stay active.
        group.SceneObject.IsActive = alpha > 0;
    }
}
