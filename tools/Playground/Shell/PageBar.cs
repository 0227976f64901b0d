/*
 * Draws a strip with the shown page's name and hint, over a hidden list with one button for each
 * page. The viewer adds a new bar after opening a page, and a click on a button only reports the
 * choice through the callback. Whoever passed the callback has to open that page.
 */
namespace Brakmoor.Playground;

/// <summary>An overlay with a page's name and hint at the bottom of the window, and the list of all pages on F1.</summary>
internal sealed class PageBar : Element
{
    /// <summary>
    /// The largest value of a short, so that no canvas with an order in that range sorts above the
    /// bar.
    /// </summary>
    private const int Order = short.MaxValue;

    private readonly Element _list;

    private PageBar(Page shown, Action<Page> choose) => Children =
    [
        new Plate(Hue.OverBattle)
        {
            Bottom = 4, Height = 40, Cut = 8, Flow = Flow.Row, Gap = Space.Part, Padding = (Space.Part, 0), CatchesPointer = false,
            Children = [new Note { Value = shown.Name, Colour = Hue.Gorse }, new Note { Value = shown.Hint }, Quiet("F1: all pages")],
        },
        _list = new Backdrop
        {
            Shade = Hue.Dusk, IsActive = false,
            Children =
            [
                new ScrollView
                {
                    Padding = Space.Edge,
                    Children =
                    [
                        new Grid(columns: 5)
                        {
                            Gap = Space.Part,
                            Children =
                            [
                                .. Page.All.Select(page =>
                                    new Button(page.Name) { Role = page == shown ? Role.Main : Role.Plain, Clicked = () => choose(page) }),
                            ],
                        },
                    ],
                },
            ],
        },
    ];

    public static void AddTo(World world, Page shown, Action<Page> choose) =>
        world.Add(new Canvas { Order = Order, Children = [new PageBar(shown, choose)] });

    protected override void OnUpdate()
    {
        if (!World.Input.WasPressed(Key.F1))
            return;

        // The list is built once with the bar and only switched on and off, so a second F1 hides
        // it again.
        _list.IsActive = !_list.IsActive;
        // This happens on closing too, so a page that had captured the mouse does not get it back
        // by itself.
        World.Input.CapturesMouse = false;
    }

    private static Note Quiet(string words) => new() { Value = words, Colour = Hue.Fog };
}
