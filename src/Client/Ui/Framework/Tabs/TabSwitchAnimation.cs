/*
 * Eases one value towards a target, where TabSwitch passes 1 for selected and 0 for not, and hands
 * it to the subclass to turn into a look.
 */
namespace Brakmoor.Client.Ui.Framework;

/// <summary>Attached to a <see cref="TabSwitch"/> to animate its selection.</summary>
public abstract class TabSwitchAnimation : Component
{
    private readonly Damper _selection;

    protected TabSwitchAnimation() => _selection = new Damper(this, () => Clock.RealDelta * Damping, SetAnimationValues);

    /// <summary>
    /// Read inside the damper's lambda, so an override takes effect.
    /// </summary>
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
