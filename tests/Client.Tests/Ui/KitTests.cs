/*
 * Tests the basic controls of the interface the way a player uses them. Show puts a control on a
 * canvas and steps once, so that it has a place on screen, and the driver then clicks or drags
 * there. Callbacks write to a list, whose order and content tell player input from changes made by
 * code.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tests.Ui;

public sealed class KitTests : GameTest
{
    private UiDriver Player => new(World);

    [Fact]
    public void A_dropdown_opens_above_what_follows_and_a_click_beside_it_only_closes_it()
    {
        List<string> told = [];
        var dropdown = new Dropdown("Rarity", "Level") { Changed = line => told.Add($"{line}"), Opened = isOpen => told.Add($"{isOpen}") };
        // Stands right below the dropdown, where the list opens, and is high enough for its middle
        // to stay clear of the list.
        var below = new Button("Below") { Height = 600, Clicked = () => told.Add("below") };
        Show(new Column { Width = 400, Children = [dropdown, below] });

        Player.Click(dropdown);
        Player.Click("Level");
        // A choice made by code is not reported, so it adds nothing to the expected list.
        dropdown.Chosen = 0;
        Player.Click(dropdown);
        Player.ClickAt(below.Box.ScreenRect.Centre);

        Assert.Equal(["True", "False", "1", "True", "False"], told);
    }

    [Fact]
    public void A_toggle_reports_changes_by_the_player_but_not_by_code()
    {
        List<bool> told = [];
        var toggle = new Toggle { Changed = isOn => told.Add(isOn) };
        Show(new Column { Children = [toggle] });

        toggle.IsOn = true;
        // Code has already switched it on, so the click turns it off and reports false.
        Player.Click(toggle);

        Assert.Equal([false], told);
    }

    [Fact]
    public void A_slider_follows_the_pointer_within_its_range()
    {
        var slider = Show(new Slider(10, 20) { Width = 400 });

        Player.Click(slider);
        // The middle of a range from 10 to 20.
        Assert.Equal(15, slider.Value, .01f);
        // The pointer ends beyond the right end, and the value stops at the upper limit.
        Player.Drag(slider.Box.ScreenRect.Centre, new Vector2(900, 300));
        Assert.Equal(20, slider.Value);
    }

    [Fact]
    public void A_counter_runs_to_exactly_its_amount()
    {
        var counter = Show(new Counter("soft"));

        counter.RunTo(123_456_789);
        World.Run(Motion.Grow * 2);

        // Groups of digits are separated by no-break spaces, which keeps the number on one line.
        Assert.Equal("123\u00a0456\u00a0789", counter.SceneObject.GetBelow<Amount>()?.Value);
    }

    [Fact]
    public void A_missing_icon_is_logged_once()
    {
        Show(new Row { Children = [new Icon("no-such-icon"), new Icon("no-such-icon"), new Icon("chest")] });

        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Every_icon_of_the_sheet_has_an_outline()
    {
        var sheet = World.Resources.Load<SpriteAtlas>("Textures/Icons/Sheet");
        // A grid of ten by ten points in steps of a tenth: index 37 gives (0.7, 0.3).
        var points = Enumerable.Range(0, 100).Select(index => new Vector2(index % 10, index / 10) / 10).ToArray();

        // Needed because the next check would pass on an empty sheet.
        Assert.NotEmpty(sheet?.Sprites ?? []);
        Assert.All(sheet?.Sprites ?? [], icon => Assert.Contains(points, point => icon.AlphaAt(point) > .5f));
    }

    private T Show<T>(T element) where T : Element
    {
        World.Add(new Canvas { Children = [element] });
        Step();
        return element;
    }
}
