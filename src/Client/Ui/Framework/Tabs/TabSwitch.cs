/*
 * Draws a tab's button and blends its look from two values: the hover glide and the selection
 * amount in _choice. A click only reports TabIndex to the owning group; the selected state comes
 * in through SetSelected. Both SetSelected and pointer state changes start the attached
 * animations, and PlateAnimation feeds their progress back into _choice and recolours.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>The button of a tab: a plate that turns light as it is selected.</summary>
public class TabSwitch : Pressable
{
    private readonly Icon _icon;
    private readonly Label _text;
    private Badge? _badge;
    private Glide _hover;
    private float _choice;

    public TabSwitch(string key, string icon = "")
    {
        Height = 64;
        Flow = Flow.CentredRow;
        Padding = (Space.Panel, 0);
        Components = [new PlateAnimation(this)];
        Gap = 12;
        Children = [_icon = new Icon(icon) { Colour = Hue.Fog, IsActive = icon != "" }, _text = new Label(key) { Colour = Hue.Fog }];
    }

    /// <summary>Shows the selected look as soon as it is pressed.</summary>
    public bool AnimateOnPointerDown { get; init; } = true;

    /// <summary>The colour of the plate while it is not selected.</summary>
    public Colour Ground { get; init; } = Hue.Slate;

    public TabGroup? Owner { get; internal set; }

    public int TabIndex { get; internal set; }

    public bool Selected { get; private set; }

    /// <inheritdoc cref="Badge.Show"/>
    public string? News { set => Badge.Show(ref _badge, this, value); }

    /// <summary>
    /// Changes only this button and doesn't tell Owner, so a caller must keep the group's other
    /// tabs in step.
    /// </summary>
    public void SetSelected(bool selected, bool immediate = false)
    {
        Selected = selected;
        Animate(selected, immediate);
    }

    protected override void OnClicked()
    {
        Owner?.SetSelectedTab(TabIndex);
        base.OnClicked();
    }

    protected override void OnStateChanged(ControlState state, bool isInstant)
    {
        _hover.To(state is ControlState.Highlighted or ControlState.Pressed ? 1 : 0, isInstant ? 0 : Motion.Hover);
        // A press previews the selected look without touching Selected; if the tab is still
        // unselected at the next state change, the look runs back to 0.
        Animate(Selected || (AnimateOnPointerDown && state == ControlState.Pressed), isInstant);
        Tint();
        base.OnStateChanged(state, isInstant);
    }

    protected override void OnUpdate()
    {
        if (_hover.Step(Clock.RealDelta))
            Tint();
    }

    protected override void Draw(Pen pen)
    {
        // Selection is mixed in last, so it covers the hover: at _choice 0 a full hover adds 14%
        // white to Ground, at 1 the plate is plain Hue.Bone.
        pen.Plate(pen.Area, Colour.Mix(Colour.Mix(Ground, Colour.White, _hover.Value * .14f), Hue.Bone, _choice));
        pen.FocusRing(this, 16);
    }

    private void Animate(bool looksSelected, bool immediate)
    {
        // Reaches each animation attached to this object, not just PlateAnimation, so added ones
        // follow the same target.
        foreach (var animation in SceneObject.All<TabSwitchAnimation>())
            animation.Animate(looksSelected ? 1 : 0, immediate);
    }

    private void Tint()
    {
        var atRest = State == ControlState.Disabled ? Hue.Fog.Fade(.6f) : Colour.Mix(Hue.Fog, Hue.Bone, _hover.Value);
        _text.Colour = _icon.Colour = Colour.Mix(atRest, Hue.Ink, _choice);
        Redraw();
    }

    private sealed class PlateAnimation(TabSwitch tab) : TabSwitchAnimation
    {
        protected override void SetAnimationValues(float alpha)
        {
            tab._choice = alpha;
            tab.Tint();
        }
    }
}
