using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Cross-fades a tab between its selected and its deselected content, and animates its background.</summary>
public sealed class RoundTabSwitchAnimation(CanvasGroup selected, CanvasGroup deselected, RoundTabSwitchBackground background)
    : TabSwitchAnimation
{
    protected override float Damping => 20;

    protected override void SetAnimationValues(float alpha)
    {
        background.SetAnimationValues(alpha);
        Show(selected, alpha);
        Show(deselected, 1 - alpha);
    }

    private static void Show(CanvasGroup group, float alpha)
    {
        group.Alpha = alpha;
        group.SceneObject.IsActive = alpha > 0;
    }
}
