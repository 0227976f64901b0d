/*
 * One choice in a row, whose colours blend between resting, hovered and chosen. A click passes the
 * tab's index to the parent Tabs, which sets IsChosen on its tabs in return. Two glides hold the
 * progress of choice and hover; OnUpdate advances them, and Tint recolours the text and redraws
 * the plate.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>Stands in <see cref="Tabs"/>.</summary>
public sealed class Tab : Pressable
{
    private readonly Label _text;
    private Badge? _badge;
    private Glide _choice, _hover;

    public Tab(string key)
    {
        Height = 64;
        Flow = Flow.CentredRow;
        Padding = (Space.Panel, 0);
        Children = [_text = new Label(key) { Colour = Hue.Fog }];
    }

    /// <inheritdoc cref="Badge.Show"/>
    public string? News { set => Badge.Show(ref _badge, this, value); }

    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            _choice.To(value ? 1 : 0, IsRunning ? Motion.Hover : 0);
            Tint();
        }
    }

    protected override void OnClicked()
    {
        // Runs before the base handler, so Tabs has already switched when the click is handled
        // further.
        SceneObject.Parent?.Get<Tabs>()?.Choose(SceneObject.Index);
        base.OnClicked();
    }

    protected override void OnStateChanged(ControlState state, bool isInstant)
    {
        _hover.To(state is ControlState.Highlighted or ControlState.Pressed ? 1 : 0, isInstant ? 0 : Motion.Hover);
        Tint();
        base.OnStateChanged(state, isInstant);
    }

    protected override void OnUpdate()
    {
        // Stepped on its own line because || would skip a second Step once the first returned
        // true, and that glide would stall.
        bool moves = _hover.Step(Clock.RealDelta);
        if (_choice.Step(Clock.RealDelta) || moves)
            Tint();
    }

    protected override void Draw(Pen pen)
    {
        pen.Plate(pen.Area, Colour.Mix(Colour.Mix(Hue.Slate, Colour.White, _hover.Value * .14f), Hue.Bone, _choice.Value));
        pen.FocusOf(this, 16);
    }

    private void Tint()
    {
        var atRest = State == ControlState.Disabled ? Hue.Fog.Fade(.6f) : Colour.Mix(Hue.Fog, Hue.Bone, _hover.Value);
        _text.Colour = Colour.Mix(atRest, Hue.Ink, _choice.Value);
        Redraw();
    }
}
