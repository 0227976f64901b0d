namespace Brakmoor.Playground.Ui;

/// <summary>The main menu's parts in their places.</summary>
internal sealed class HangarSample : Element
{
    public HangarSample() => Children =
    [
        new Shade(Hue.Halo, Hue.Ink.Fade(0)) { Top = 0, Left = 0, Right = 0, Height = 220 },
        new Shade(Hue.Ink.Fade(0), Hue.Ink) { Bottom = 0, Left = 0, Right = 0, Height = 360 },
        new Shade(Hue.Ink.Fade(.6f), Hue.Ink.Fade(0), isAcross: true) { Left = 0, Top = 0, Bottom = 0, Width = 480 },
        new LevelPlate { Left = Space.Edge, Top = 32, Level = 24 },
        new Label { Left = 152, Top = 32, Value = "Wren Fenwick" },
        new Bar(Hue.Gorse) { Left = 152, Top = 80, Width = 240, Height = 16, Value = .62f },
        new Note("{0:N0} / {1:N0}", 6_200, 10_000) { Left = 408, Top = 73, Colour = Hue.Fog },
        new Row
        {
            Right = Space.Edge, Top = 40, Gap = Space.Part,
            Children = [Owned("ticket", 4), Owned("key", 7), Owned("soft", 48_300), Owned("hard", 1_250), new IconButton("settings")],
        },
        new Column
        {
            Left = Space.Edge, Top = 176, Width = 272, Gap = Space.Part,
            Children =
            [
                new MenuButton("Garage", "garage"),
                new MenuButton("Workshop", "workshop") { News = "1" },
                new MenuButton("Battle pass", "battle-pass"),
                new MenuButton("Chests", "chest") { News = "3" },
                new MenuButton("Offers", "offer") { News = "" },
            ],
        },
        Season(),
        new Toast("chest", Hue.Success, new Label("Chest ready"), new Note("Open it in Chests")) { Top = 136, Width = 304 },
        new Title { Left = Space.Edge, Bottom = 242, Value = "Mossback" },
        new Row
        {
            Left = Space.Edge, Bottom = Space.Edge, Height = 144, Gap = Space.Part,
            Children = [Vehicle("chassis-medium", 3, 4_820), Vehicle("chassis-light", 2, 4_105), Vehicle("chassis-heavy", 1, 3_660)],
        },
        new Button("BATTLE")
        {
            Right = Space.Edge, Bottom = Space.Edge, Width = 440, Height = 144, Role = Role.Main, Style = TextStyles.Display,
        },
    ];

    private static Counter Owned(string goods, int amount)
    {
        Counter? counter = null;
        return counter = new Counter(goods, more: () => counter?.RunTo(counter.Value + 1_000)) { Value = amount };
    }

    private static Card Vehicle(string icon, int rarity, int rating) =>
        new(hasFoot: false) { Width = 216, Picture = Icons.Sheet.Find(icon), Rarity = rarity, Level = rating, IsChosen = rarity == 3 };

    private static Plate Season() => new(Hue.OverHangar)
    {
        Right = Space.Edge, Top = 176, Width = 392, Cut = 24, Flow = Flow.Column, Padding = (24, Space.Part), Gap = Space.Inner,
        Children =
        [
            new Row
            {
                Gap = Space.Inner,
                Children =
                [
                    new Label("Season 3") { Grow = 1 },
                    new Icon("clock", 22) { Colour = Hue.Fog },
                    new Note("12 days") { Colour = Hue.Fog },
                ],
            },
            new Row
            {
                Gap = Space.Inner,
                Children =
                [
                    new LevelPlate(56) { Level = 17 },
                    new Bar(Hue.Gorse) { Grow = 1, Height = 24, Value = .7f, Parts = 10 },
                    new Plate(Hue.HeatherDeep) { Width = 56, Cut = 8, Children = [new Icon("chest", 36) { Colour = Hue.Heather }] },
                ],
            },
            new Note("3 wins to the next reward") { Colour = Hue.Fog },
        ],
    };
}
