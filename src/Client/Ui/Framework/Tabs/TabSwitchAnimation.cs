namespace Brakmoor.Client.Ui.Framework;

/// <summary>Stands on a <see cref="TabSwitch"/> and shows how far it is selected.</summary>
public abstract class TabSwitchAnimation : Component
{
    private readonly Damper _selection;

    protected TabSwitchAnimation() => _selection = new Damper(this, () => Clock.RealDelta * Damping, SetAnimationValues);

    protected virtual float Damping => 15;

    public void Animate(float target, bool immediate)
    {
        if (immediate)
            _selection.JumpTo(target);
        else
            _selection.MoveTo(target);
    }

    protected abstract void SetAnimationValues(float alpha);
}

/// <summary>Lets an interpolator follow the selection of a tab, slowly.</summary>
public sealed class QVTabSwitchAnimation(UIInterpolator interpolator) : TabSwitchAnimation
{
    protected override float Damping => 5;

    protected override void SetAnimationValues(float alpha) => interpolator.SetFraction(alpha);
}
