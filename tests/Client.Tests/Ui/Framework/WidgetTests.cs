/*
 * Tests small widgets on a bare canvas, without the services of the interface: tab groups with
 * their fading pages, a counter made of marks, and a controller that switches elements on and off.
 * The widgets do their first work when the world steps, so the tab tests step once before they
 * select anything.
 */
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tests.Ui;

public sealed class WidgetTests : GameTest
{
    [Fact]
    public void A_tab_fades_its_page_in_and_switches_the_other_off_also_while_the_game_stands_still()
    {
        TabContent all = new(), news = new();
        var tabs = new TabGroup { Top = 0, TabMappings = [new(new TabSwitch("All"), all), new(new TabSwitch("New"), news)] };
        List<int> told = [];
        // The tab chosen at the start is reported too, so the handler has to be attached before
        // the group enters the world; this gives the 0 in the expected list.
        tabs.OnTabChanged += () => told.Add(tabs.SelectedTab.Switch.TabIndex);
        World.Add(new Canvas { Children = [all, news, tabs] });
        // With the game clock at zero, the fade can end only if it runs on a time that does not
        // stand still.
        World.Clock.Scale = 0;
        Step();
        Assert.Equal((true, false), (all.IsActive, news.IsActive));

        new UiDriver(World).Click("New");
        // Both pages are on during the fade; the old one goes off when it ends.
        Assert.Equal((true, true), (all.IsActive, news.IsActive));
        World.Run(1);

        Assert.Equal((false, true), (all.IsActive, news.IsActive));
        Assert.Equal([0, 1], told);
    }

    [Fact]
    public void Tabs_that_are_hidden_in_the_middle_of_a_fade_come_back_with_one_page()
    {
        TabContent all = new(), news = new();
        var tabs = new TabGroup { TabMappings = [new(new TabSwitch("All"), all), new(new TabSwitch("New"), news)] };
        var screen = World.Add(new Canvas { Children = [all, news, tabs] });
        Step();

        tabs.SetSelectedTab(1);
        Step();
        // Hiding cuts the fade short. No step follows the return, so the right page must be
        // complete at once, not after another fade.
        screen.IsActive = false;
        screen.IsActive = true;

        Assert.Equal((false, 1), (all.IsActive, news.SceneObject.Get<CanvasGroup>()?.Alpha));
    }

    [Fact]
    public void A_counter_shows_the_marks_that_it_has()
    {
        Image[] marks = [new(), new(), new()];
        // Each mark carries its own counter widget, which turns it white when it counts as active.
        foreach (var mark in marks)
            mark.Components = [new ColoredElementCounterWidget(mark, Colour.White, default)];
        var counter = new ElementCounterWidgetGroup();
        World.Add(new Row { Components = [counter], Children = [.. marks] });

        counter.SetActiveElements(1);
        counter.SetMaxElements(2);
        // One active of at most two: the first is lit, the second is shown unlit and the third is
        // switched off.
        Assert.Equal([(true, true), (false, true), (false, false)], marks.Select(mark => (mark.Colour == Colour.White, mark.IsActive)));

        // A maximum of four exceeds the three marks: all that exist are shown, and one error is
        // logged.
        counter.SetMaxElements(4);
        Assert.True(marks[2].IsActive);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Switched_off_elements_are_found_and_given_back_one_by_one()
    {
        SwitchableElement stick = new(), fire = new() { SceneObject = { IsActive = false } };
        var controller = World.Add(new SwitchElementController { SceneObject = { Children = [stick, fire] } });

        controller.DisableAll();
        // The search has to include elements that are off, since DisableAll has just switched off
        // both.
        controller.SetActiveFirst<SwitchableElement>(true, element => element == fire);

        Assert.Equal((false, true), (stick.SceneObject.IsActive, fire.SceneObject.IsActive));
        // No element matches, so the result is null rather than an empty list.
        Assert.Null(controller.SetActiveAll<SwitchableElement>(true, _ => false));
    }
}
