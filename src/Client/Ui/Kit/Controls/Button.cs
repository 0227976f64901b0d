/*
 * Derives the whole look of a button from its height, role and state. Dress works out the sizes
 * and spacing and ends in Tint, which sets the colours and asks for a redraw, so a change of
 * colour alone can call Tint directly. State changes only set targets for the hover and press
 * glides; OnUpdate then advances them and moves the content along with the face that Draw paints.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>A plate on a lip. Pressing it lowers the plate and its content.</summary>
public class Button : Pressable
{
    private readonly Icon _icon = new() { IsActive = false };
    private readonly Label _text = new();
    /// <summary>
    /// Has no width, but as an item of the row it adds one more gap before the price.
    /// </summary>
    private readonly Element _priceMargin = new() { Width = 0, IsActive = false };
    private readonly Icon _goods = new() { IsActive = false };
    private readonly Label _amount = new() { IsActive = false };
    private Badge? _badge;
    private Glide _hover, _press;
    private float _height;

    public Button(string key = "", string icon = "")
    {
        Flow = Flow.EvenRow;
        Children = [_icon, _text, _priceMargin, _goods, _amount];
        // This already runs Dress, and with it the virtual Spacing, so an override of Spacing must
        // not depend on what its own constructor sets.
        Height = 64;
        Text = key;
        Icon = icon;
        Box.SizeChanged += FollowHeight;
    }

    public Role Role { get; set { field = value; Tint(); } }

    /// <summary>Overrides the text style that is derived from the height.</summary>
    public TextStyle? Style { get; set { field = value; Dress(); } }

    /// <summary>Overrides the icon size that is derived from the text style.</summary>
    public float? IconSize { get; set { field = value; Dress(); } }

    /// <summary>The localisation key of the caption.</summary>
    public string Text { set { _text.SetLocalized(value); _text.IsActive = value != ""; } }

    public string Icon { set { _icon.Image = value; _icon.IsActive = value != ""; } }

    /// <summary>For a caption that says why the button is disabled: it is not faded.</summary>
    public bool SaysWhyDisabled { get; set { field = value; Tint(); } }

    /// <summary>The caption, for code that sets its text directly.</summary>
    public Text Caption
    {
        // Reading this has a side effect: it shows the caption, which an empty Text had hidden.
        get
        {
            _text.IsActive = true;
            return _text;
        }
    }

    /// <summary>The price shown on the button; null shows no price.</summary>
    public (string Goods, int Amount)? Price
    {
        set
        {
            _priceMargin.IsActive = _goods.IsActive = _amount.IsActive = value != null;
            (_goods.Image, _amount.Number) = value ?? ("", 0);
            // The goods icon takes its colour from its image, so a new price needs new colours.
            Tint();
        }
    }

    /// <inheritdoc cref="Badge.Show"/>
    public string? News { set => Badge.Show(ref _badge, this, value); }

    /// <summary>
    /// Hides the base property instead of overriding it. A height set through a base reference
    /// skips this setter and reaches the styling only through FollowHeight.
    /// </summary>
    public new float Height { get => base.Height; set { base.Height = _height = value; Dress(); } }

    private bool IsGrey => State == ControlState.Disabled;
    private float Lip => IsGrey ? 0 : _height >= 96 ? 8 : _height >= 56 ? 6 : 4;
    /// <summary>
    /// At full press 2 units of the lip stay visible: a height of 64 has a lip of 6 and sinks by 4.
    /// A disabled button has no lip, and the minimum of 0 keeps it from moving.
    /// </summary>
    private float Sink => _press.Value * Math.Max(0, Lip - 2);
    /// <summary>
    /// Grows in steps of 8 with the height: 40 gives 8, 64 gives 16, and 96 or more gives 24.
    /// </summary>
    private float Cut => MathX.Clamp(MathF.Round(_height / 32) * 8, 8, 24);

    protected override void Draw(Pen pen)
    {
        var (face, lip) = IsGrey ? (Hue.Iron, Hue.Iron) : Role switch
        {
            Role.Main => (Hue.Gorse, Hue.GorseDeep),
            Role.Risk => (Hue.RustDeep, Colour.Mix(Hue.RustDeep, Hue.Ink, .55f)),
            Role.Done => (Hue.Success, Hue.LichenDeep),
            _ => (Hue.Steel, Hue.Ink),
        };
        // The hover light fades as the press deepens, so a pressed face only darkens.
        face = Colour.Mix(face, Colour.White, _hover.Value * (1 - _press.Value) * (Role == Role.Main ? .35f : .14f));
        face = Colour.Mix(face, Hue.Ink, _press.Value * .14f);

        var plate = pen.Area.BottomStrip(pen.Area.Height - Lip);
        if (Lip > 0)
            pen.Plate(plate, lip, Cut);
        // At rest the face sits a full lip above the plate behind it; pressing takes Sink off that
        // distance.
        pen.Plate(plate.Move(0, Lip - Sink), face, Cut);
        pen.FocusRing(this, Cut);
    }

    protected override void OnStateChanged(ControlState state, bool isInstant)
    {
        bool isDown = state is ControlState.Pressed or ControlState.Held;
        // Held counts as down but not as hovered, while Pressed counts as both.
        _hover.To(state is ControlState.Pressed or ControlState.Highlighted ? 1 : 0, isInstant ? 0 : Motion.Hover);
        _press.To(isDown ? 1 : 0, isInstant ? 0 : isDown ? Motion.Sink : Motion.Rise);
        Box.Scroll = new Vector2(0, -Sink);
        // Entering or leaving the disabled state changes the lip, and so the padding as well as
        // the ink.
        Dress();
        base.OnStateChanged(state, isInstant);
    }

    protected override void OnUpdate()
    {
        // Stepped on its own line because && could skip a second call; both glides must advance on
        // each update.
        bool moves = _hover.Step(Clock.RealDelta);
        if (!_press.Step(Clock.RealDelta) && !moves)
            return;

        Box.Scroll = new Vector2(0, -Sink);
        Redraw();
    }

    /// <summary>Returns the side margin and the gap between icon, caption and price.</summary>
    protected virtual (float Margin, float Gap) Spacing(TextStyle style) => (_height >= 56 ? Space.Part : Space.Inner, style.Size * .4f);

    // A parent may stretch it.
    private void FollowHeight()
    {
        _height = base.Height;
        Dress();
    }

    private void Dress()
    {
        var style = Style ?? (_height >= 96 ? TextStyles.Heading : _height >= 56 ? TextStyles.Label : TextStyles.Note);
        _text.Style = _amount.Style = style;
        _goods.Size = _goods.Width = style.Size * 1.1f;
        _icon.Size = _icon.Width = IconSize ?? _goods.Size;
        var (margin, gap) = Spacing(style);
        Gap = gap;
        // The lip is added to the padding so that the content is centred on the face and not on
        // the face and lip together.
        Padding = new Edges(margin, 0, margin, Lip);
        Tint();
    }

    private void Tint()
    {
        bool isBright = Role is Role.Main or Role.Done;
        var enabledInk = isBright ? Hue.Ink : Hue.Bone;
        var disabledInk = SaysWhyDisabled ? Hue.Fog : Hue.Fog.Fade(.6f);
        var ink = IsGrey ? disabledInk : enabledInk;
        _text.Colour = _icon.Colour = _amount.Colour = ink;
        // Goods keep their own colour only on dark, enabled faces; elsewhere they take the ink of
        // the caption.
        _goods.Colour = IsGrey || isBright ? ink : Hue.Goods(_goods.Image);
        Redraw();
    }
}
