/*
 * Opens one window for many kinds of page. Setup takes a layout from the setup data, lets it fill
 * the shared frame step by step, then finds or creates the content of the type it names, shows
 * only that one and passes it the same data. Layouts are kept per type in the container's state,
 * contents per type in this window, so both must cope with being set up repeatedly.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>
/// Explains whatever the player clicked. The layout in the setup data fills the frame and names the content, which is created
/// on first use and then kept.
/// </summary>
[Window("InformationWindow", IsUnique = true)]
public sealed class InformationWindow : WindowBase<bool>
{
    /// <summary>
    /// X is the panel's width. Y is the side of the square that sets the showcase's smallest size,
    /// so a small page is 960 wide with a showcase of at least 352 by 352.
    /// </summary>
    private static readonly Vector2 SmallSize = new(960, 352), LargeSize = new(1320, 600);

    private readonly Panel _panel;
    private readonly InformationWindowRefs _Refs;
    private readonly Column _MainContainer;
    private readonly Dictionary<Type, InfoWindowContentBase> _ContentInstances = [];
    /// <summary>
    /// Replaced by every Setup, and null if the data gives no position, so an old point is not used
    /// again.
    /// </summary>
    private Vector3? _AnimationStartPosition;

    [Template("Prefabs/UI/Windows/InformationWindow")]
    public InformationWindow() => Content =
    [
        _panel = new Panel
        {
            Flow = Flow.Row,
            Children =
            [
                _Refs = new InformationWindowRefs(),
                _MainContainer = new Column
                {
                    Grow = 1, Padding = new Edges(40, 24, 40, 40), Gap = Space.Inner,
                    Children =
                    [
                        new Row
                        {
                            // The 56 at the right keeps a long title clear of the 48 wide close
                            // button, which floats over that corner.
                            Gap = Space.Part, Padding = new Edges(0, 0, 56, 0), Children = [_Refs.Title, _Refs.PartOfTextObject],
                        },
                    ],
                },
                CloseButton = new IconButton("close", 48) { IsFree = true, Right = Space.Panel, Top = Space.Panel },
            ],
        },
    ];

    /// <summary>Returns the game's one instance of a layout, with its dependencies injected.</summary>
    public static IInfoWindowLayout GetLayout<T>() where T : IInfoWindowLayout, new()
    {
        var layouts = ContainerHolder.StateOf<Layouts>();
        if (!layouts.TryGetValue(typeof(T), out var layout))
        {
            layout = new T();
            ContainerHolder.Inject(layout);
            // Stored only after injection, so a layout whose injection throws isn't kept half
            // ready.
            layouts.Add(typeof(T), layout);
        }

        return layout;
    }

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        // Checked before the frame is touched: a missing layout throws here.
        var layout = setupDataContainer.Get<IInfoWindowLayout>() ?? throw new ArgumentException("The setup data holds no layout.");
        _AnimationStartPosition = setupDataContainer.Get<InformationWindowAnimationParameters>()?.AnimationStartPosition;
        layout.Setup(setupDataContainer, _Refs);
        layout.SetupTitle();
        layout.SetupCount();
        layout.SetupBackground();
        layout.SetupLine();

        var content = GetContentVariant(layout.GetContentType());
        // The picture is switched separately because it sits in the showcase and not below its
        // content. A content made just now is already in the dictionary, so the loop covers it
        // too.
        foreach (var instance in _ContentInstances.Values)
            instance.IsActive = instance.Picture.IsActive = instance == content;

        var size = content.IsLarge ? LargeSize : SmallSize;
        _panel.Width = size.X;
        _Refs.SetMinSize(size.Y);
        // Comes last, when the content is active and the window has its size.
        content.Setup(setupDataContainer);
    }

    protected override void PlayShowAnimation()
    {
        base.PlayShowAnimation();
        GrowFrom(_panel, _AnimationStartPosition);
    }

    private InfoWindowContentBase GetContentVariant(Type type)
    {
        if (_ContentInstances.TryGetValue(type, out var content))
            return content;

        // Throws if the type has no public parameterless constructor or isn't an
        // InfoWindowContentBase.
        content = (InfoWindowContentBase)Activator.CreateInstance(type)!;
        content.Inject();
        _MainContainer.SceneObject.AddChild(content);
        _Refs.PictureArea.SceneObject.AddChild(content.Picture);
        _ContentInstances.Add(type, content);
        return content;
    }

    /// <param name="AnimationStartPosition">The point that the window grows out of, in screen pixels.</param>
    public sealed record InformationWindowAnimationParameters(Vector3 AnimationStartPosition);

    /// <summary>
    /// A type of its own, so that the container's state can be looked up by it.
    /// </summary>
    private sealed class Layouts : Dictionary<Type, IInfoWindowLayout>;
}
