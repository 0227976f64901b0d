namespace Brakmoor.Client.Ui.Kit;

/// <summary>The frame of a full menu screen: a backdrop, the title beside the back button, and a content area below the top bar.</summary>
public sealed class MenuPage : Element
{
    public const float TitleLeft = 144;

    private const float ContentTop = 136;

    private readonly Element _backdrop, _content;

    public MenuPage(string titleKey) => Children =
    [
        new Plate(Hue.Dusk) { Cut = 0, Round = 0 },
        _backdrop = new Element { Inset = 0 },
        new Headline { Children = [Title = new Title(titleKey) { Left = TitleLeft, Top = 32, Height = 80 }] },
        _content = new Element { Left = Space.Edge, Right = Space.Edge, Top = ContentTop, Bottom = Space.Edge },
    ];

    public Title Title { get; }

    /// <summary>Fills the whole screen behind the title and the content. Without one the page has a plain ground.</summary>
    public IEnumerable<SceneObject> Backdrop
    {
        init => _backdrop.Children = [.. value];
    }

    /// <summary>Placed in the area below the top bar, inside the screen's margins.</summary>
    public IEnumerable<SceneObject> Content
    {
        init => _content.Children = [.. value];
    }
}
