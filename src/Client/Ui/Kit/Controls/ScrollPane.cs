namespace Brakmoor.Client.Ui.Kit;

/// <summary>A vertical list with a scroll bar and a lower end that fades into the background.</summary>
public sealed class ScrollPane : Element
{
    /// <summary>The padding that content needs so that the frames and badges of its cards are not clipped.</summary>
    public const float Margin = 12;

    private const float BarWidth = 8, FadeHeight = 56;

    private readonly Shade _fade;

    /// <param name="ground">The colour behind the list.</param>
    public ScrollPane(Element content, Colour ground)
    {
        View = new ScrollView { Inset = new Edges(0, 0, BarWidth, 0), Children = [content] };
        Children =
        [
            View,
            _fade = new Shade(ground.Fade(0), ground) { Left = 0, Right = 0, Bottom = 0, Height = FadeHeight },
            new ScrollBar(View) { Right = 0, Top = Margin, Bottom = 2 * Margin },
        ];
    }

    public ScrollView View { get; }

    protected override void OnLateUpdate() => _fade.IsActive = View.Range - View.Offset > Margin;
}
