namespace Brakmoor.Client.Ui.Framework;

/// <summary>Drives an interpolator slowly by the selection of a tab.</summary>
public sealed class QVTabSwitchAnimation(UIInterpolator interpolator) : TabSwitchAnimation
{
    protected override float Damping => 5;

    protected override void SetAnimationValues(float alpha) => interpolator.SetFraction(alpha);
}
