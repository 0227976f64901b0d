using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace UI.Menu.TopBar;

/// <summary>A button's slot at one end of the top bar. It collapses as the button fades out, and the row closes the gap.</summary>
internal sealed class CornerButton : Element
{
    public CornerButton(Button button)
    {
        var group = new CanvasGroup();
        button.Components = [group];
        var fade = new UICanvasGroupInterpolator { TargetOverride = group, ModifyBlockRaycasts = true };
        Components = [new UIInterpolatorGroup(fade, new Room(this, button.Height + Space.Part)), Driver];
        Children = [button];
    }

    /// <summary>1 shows the button, 0 hides it.</summary>
    public UIInterpolatorDriver Driver { get; } = new UICurveInterpolationDriver { TransitionTime = Motion.ScreenChange / 2 };

    public void Snap(bool isShown) => Driver.SnapTo(isShown ? 1 : 0);

    private sealed class Room(Element place, float width) : UIInterpolator
    {
        protected override void OnSetInterpolationFraction(float fraction) => place.Width = width * fraction;
    }
}
