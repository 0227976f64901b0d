/*
 * Builds a panel with an item's picture, name, stars, level, stat lines and buttons. The
 * constructor lays out the whole tree once and keeps references to the parts that vary; Show then
 * changes just those, so the stat lines and the price stay the same for every item. Clicks leave
 * the panel through Upgraded and Removed, which its owner sets.
 */
namespace Brakmoor.Playground.Ui;

/// <summary>What the chosen item can do, and what can be done with it.</summary>
internal sealed class ItemDetails : Panel
{
    private readonly ItemHead _head;
    private readonly Title _name;
    private readonly Stars _stars;
    private readonly Body _level;
    private readonly Bar _levelBar;

    /// <summary>
    /// The tops are fixed numbers that depend on each other: the name column starts at 304, below
    /// the head's 296, and its rows of 72 and 32 plus one gap must end before the stat lines at
    /// 428.
    /// </summary>
    public ItemDetails() => Children =
    [
        _head = new ItemHead { Left = 0, Right = 0, Top = 0, Height = 296 },
        new Column
        {
            Left = Space.Panel, Right = Space.Panel, Top = 304, Gap = Space.Inner,
            Children =
            [
                new Row { Height = 72, Children = [_name = new Title { Grow = 1 }, _stars = new Stars(3, 32)] },
                new Row
                {
                    Height = 32, Gap = Space.Part,
                    Children =
                    [
                        _level = new Body { Width = 104, Colour = Hue.Fog },
                        _levelBar = new Bar(Hue.Bone) { Height = 16, Parts = 20, Grow = 1 },
                        new Body { Value = "20", Colour = Hue.Fog },
                    ],
                },
            ],
        },
        new Column
        {
            Left = Space.Part, Right = Space.Part, Top = 428,
            Children =
            [
                new StatLine("damage", "Stats/DamagePerSecond", "1 480", "+62") { IsStriped = true },
                new StatLine("rocket", "Stats/Damage", "2 220", "+93"),
                new StatLine("reload", "Stats/Reload", "4.2 s") { IsStriped = true },
                new StatLine("bullet", "Stats/Rockets", "6"),
            ],
        },
        new Column
        {
            Left = Space.Panel, Right = Space.Panel, Bottom = Space.Panel, Gap = Space.Part,
            Children =
            [
                new Button("Garage/Upgrade") { Role = Role.Main, Height = 96, Price = ("soft", 4200), Clicked = () => Upgraded?.Invoke() },
                new Row
                {
                    Gap = Space.Part,
                    Children =
                    [
                        new Button("Garage/Remove") { Grow = 1, Clicked = () => Removed?.Invoke() },
                        new Button("Garage/Compare") { Grow = 1 },
                    ],
                },
            ],
        },
    ];

    /// <summary>
    /// Read at the moment of the click, so it can be set after construction; while it is null a
    /// click does nothing.
    /// </summary>
    public Action? Upgraded { get; set; }
    public Action? Removed { get; set; }

    public void Show(Item item)
    {
        _head.Show(item);
        _name.Value = item.Name;
        _stars.Count = item.Stars;
        _level.SetLocalized("Garage/Level", item.Level);
        // The bar has 20 parts, one for each level, so level 5 fills 5 / 20 = 0.25. The f matters:
        // whole-number division would give 0 for any level below 20.
        _levelBar.GrowTo(item.Level / 20f);
    }
}
