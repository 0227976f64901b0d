using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Scales up the control on its object and fades in a glow while it is pressed. For controls without a lip.</summary>
public sealed class AnimateButtonClick : Component
{
    private const float Damping = 25;

    private readonly CanvasGroup _glow;
    private readonly Damper _press;
    private Vector3? _InitialScale;

    public AnimateButtonClick(CanvasGroup glow)
    {
        _glow = glow;
        _press = new Damper(this, () => Clock.Delta * Damping, SetAnimationValues);
    }

    public float MaxScale { get; init; } = 1.1f;

    public void Animate(float target) => _press.MoveTo(target);

    protected override void OnStart()
    {
        _press.JumpTo(_press.Target);
        SceneObject.Get<Control>()?.StateChanged += (state, _) => Animate(state == ControlState.Pressed ? 1 : 0);
    }

    private void SetAnimationValues(float alpha)
    {
        _InitialScale ??= Transform.LocalScale;
        _glow.Alpha = alpha;
        Transform.LocalScale = _InitialScale.Value * MathX.Lerp(1, MaxScale, alpha);
    }
}
