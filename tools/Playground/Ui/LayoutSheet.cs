/*
 * Lays out twelve labelled exhibits in a grid of four columns, each showing one ability of the
 * layout or drawing elements. The constructor builds everything at once, and the static methods
 * below each return the content of one exhibit or the numbered tiles that several of them share.
 * Apart from the star, which changes colour with its state, no exhibit here has code that runs
 * after construction.
 */
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Playground.Ui;

/// <summary>Shows the layout modes, and what groups and images can do.</summary>
internal sealed class LayoutSheet : Element
{
    /// <summary>
    /// Shared by the square tiles, the cells that hold them and the fixed plate in Shares, so that
    /// they change size together.
    /// </summary>
    private const float Side = 56;

    /// <summary>
    /// The shade comes before the grid among the children, as the ground on which the exhibits lie.
    /// </summary>
    public LayoutSheet() => Children =
    [
        new Shade(Hue.Peat, Hue.Ink),
        new Grid(columns: 4)
        {
            Left = Space.Edge, Right = Space.Edge, Top = Space.Edge, Gap = 24,
            Children =
            [
                new Exhibit("Held by a side, or stretched", Sides()),
                new Exhibit("A row that shares its room", Shares()),
                new Exhibit("Cells, as many as fit", new Element { Flow = Flow.Cells(new(Side)), Gap = Space.Inner, Children = Tiles(15) }),
                new Exhibit("A ring", new Element { Flow = Flow.Ring(radius: 84), Children = Tiles(8) }),
                new Exhibit("Filled images", Fills()),
                new Exhibit("Groups: faded, grey, locked", Groups()),
                new Exhibit("Turned and cut off", Turned()),
                new Exhibit("Canvases in their order", Orders()),
                new Exhibit("A long list, sideways", Sideways()),
                new Exhibit("A line, three quarters drawn", Wave()),
                new Exhibit("A texture", new RawImage(Texture.Paint(64, (x, y) => new Vector4(x, y, 1 - x, 1)))),
                new Exhibit("Only the star can be pressed", Star()),
            ],
        },
    ];

    private static Plate Tile(int number) => new(Hue.Steel) { Cut = 8, Children = [new Label { Number = number }] };

    /// <summary>
    /// Numbers the tiles from 1 to count, so that the order in which a flow places them can be read
    /// off the picture.
    /// </summary>
    private static SceneObject[] Tiles(int count) => [.. Enumerable.Range(1, count).Select(number => Square(number).SceneObject)];

    private static Plate Square(int number)
    {
        var tile = Tile(number);
        tile.Width = Side;
        tile.Height = Side;
        return tile;
    }

    /// <summary>
    /// Each tag sets a different choice of sides: two adjoining ones hold it in a corner, left and
    /// right together stretch it, and the one without any shows the default place.
    /// </summary>
    private static Element Sides() => new()
    {
        Children =
        [
            new Plate(Hue.Iron),
            new Tag(Hue.Mere, "Left, top") { Left = 8, Top = 8 },
            new Tag(Hue.Lichen, "Right, top") { Right = 8, Top = 8 },
            new Tag(Hue.Bone, "Middle"),
            new Tag(Hue.Heather, "Left, right, bottom") { Left = 8, Right = 8, Bottom = 8 },
        ],
    };

    /// <summary>
    /// The first plate keeps its 56, and the others divide what is left after the gaps as 1 to 2:
    /// of 300 they would get 100 and 200.
    /// </summary>
    private static Row Shares() => new()
    {
        Inset = 0, Gap = Space.Inner,
        Children = [new Plate(Hue.Steel) { Width = Side }, new Plate(Hue.MereDeep) { Grow = 1 }, new Plate(Hue.Mere) { Grow = 2 }],
    };

    /// <summary>
    /// Makes one cell for each value of Fill, so a new value appears by itself. A full image in
    /// Iron lies beneath the one filled to .62, which keeps the missing part visible.
    /// </summary>
    private static Element Fills() => new()
    {
        Flow = Flow.Cells(new(108)), Gap = Space.Inner,
        Children =
        [
            .. Enum.GetValues<Fill>().Select(fill => new Image(Icons.Sheet.Find("energy"))
            {
                Colour = Hue.Iron,
                Children = [new Image(Icons.Sheet.Find("energy")) { Inset = 0, Colour = Hue.Gorse, Fill = fill, FillAmount = .62f }],
            }),
        ],
    };

    /// <summary>
    /// Puts each group on a button of its own, all otherwise alike, so that any difference between
    /// the three comes from the group.
    /// </summary>
    private static Column Groups() => new()
    {
        Inset = 0, Gap = Space.Part,
        Children =
        [
            .. new CanvasGroup[] { new() { Alpha = .4f }, new() { Grey = 1 }, new() { IsInteractable = false } }
                .Select(group => new Button("Controls/Play", "play") { Role = Role.Main, Components = [group] }),
        ],
    };

    /// <summary>
    /// The turned button is meant to reach past the plate, whose Clips then cuts it off; without
    /// the turn or the clipping there would be nothing to see.
    /// </summary>
    private static Element Turned()
    {
        var button = new Button("Rewards/Double") { Width = 460, Height = 80 };
        button.Box.LocalEulerAngles = new Vector3(0, 0, 28);
        return new Plate(Hue.Iron) { Cut = 0, Round = 0, Clips = true, Children = [button] };
    }

    /// <summary>
    /// Order differs from the order of the children on purpose: 2, 3 and 1 stand at 0, 96 and 192
    /// from the left. Each is 180 wide and 140 high and shifted by 96 and 40, so neighbours overlap
    /// by 84 by 100 and show which canvas lies on top.
    /// </summary>
    private static Element Orders() => new()
    {
        Children =
        [
            .. new[] { 2, 3, 1 }.Select((order, index) => new Canvas
            {
                Order = order, Left = index * 96, Top = index * 40, Width = 180, Height = 140,
                Children = [new Plate(Hue.Rarity(order + 1).Deep) { Children = [new Label { Number = order }] }],
            }),
        ],
    };

    private static Element Sideways()
    {
        // A hundred tiles of 56 take 5600 even without their gaps, which makes the row long enough
        // to scroll.
        var row = new Row { Gap = Space.Inner, Children = [.. Enumerable.Range(0, 100).Select(number => Square(number).SceneObject)] };
        var list = new ScrollView(isHorizontal: true) { Inset = new Edges(0, 0, 0, 24), Children = [row] };
        return new Element { Children = [list, new ScrollBar(list) { Left = 0, Right = 0, Bottom = 0 }] };
    }

    private static Element Wave()
    {
        // The points run from x = 0 to 63 * 6 = 378, and y swings by up to 90 around 114, so it
        // stays between 24 and 204.
        Vector2[] points = [.. Enumerable.Range(0, 64).Select(step => new Vector2(step * 6, 114 + 90 * MathF.Sin(step / 7f)))];
        // Both lines use the same points and thickness, so the shorter one covers the first three
        // quarters of the full one exactly.
        return new Polyline
        {
            Points = points, Thickness = 8, Colour = Hue.Steel,
            Children = [new Polyline { Points = points, Thickness = 8, Colour = Hue.Gorse, FillAmount = .75f }],
        };
    }

    /// <summary>
    /// The pressable is made first because the star lists it as a component, while the handler
    /// needs the finished star. AlphaThreshold keeps the transparent corners of the picture from
    /// taking the press.
    /// </summary>
    private static Image Star()
    {
        var pressable = new Pressable();
        var star = new Image(Icons.Sheet.Find("star")) { Inset = 0, AlphaThreshold = .5f, Components = [pressable] };
        // Any state other than Normal gives the bright colour, so hovering and pressing look the
        // same.
        pressable.StateChanged += (state, _) => star.Colour = state == ControlState.Normal ? Hue.Fog : Hue.Gorse;
        return star;
    }
}
