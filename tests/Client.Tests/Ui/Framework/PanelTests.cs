/*
 * Runs panel changes through RequestChangePanelSignal, which the base class fires, and then
 * compares the panels on screen with Told. That log is written by the test panels from their own
 * callbacks, and it is emptied once Home has opened, so it holds only what a test has caused.
 */
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tests.Ui;

public sealed class PanelTests : UiTest
{
    [Fact]
    public void Of_two_requests_in_one_frame_only_the_last_is_set_up()
    {
        Request("Shop");
        Request("Garage");

        Assert.Equal(["Garage"], ShownPanels());
        // Shop is initialized but never set up, because Garage replaces it within the frame;
        // having had no setup, it gets no close either.
        Assert.Equal(["close Home", "initialize Shop", "initialize Garage", "setup Garage"], Told);
    }

    [Theory, InlineData("Garage"), InlineData("Home"), InlineData("Shop")]
    public void A_panel_that_is_abandoned_while_it_fades_in_is_closed_once(string next)
    {
        Request("Shop");
        // A tenth of a second ends inside the fade, when no panel is current and Shop is still the
        // next one.
        World.Run(0.1f);
        Assert.Equal(("", "Shop"), (Ui.CurrentPanel, Ui.NextPanel));

        Request(next);

        Assert.Equal([next], ShownPanels());
        Assert.Equal(next, Ui.CurrentPanel);
        // Lines with "initialize" are left out because they differ by case: Home was initialized
        // before the log was emptied, Garage was not.
        Assert.Equal(["close Home", "setup Shop", "close Shop", $"setup {next}"], Told.Where(line => !line.StartsWith('i')));
    }

    [Fact]
    public void Panels_change_while_the_game_stands_still()
    {
        var switched = Listen<PanelSwitchedSignal>();
        World.Clock.Scale = 0;

        Request("Shop");
        World.Run(0.3f);

        Assert.Equal([new PanelSwitchedSignal("Home", "Shop")], switched);
    }

    [Fact]
    public void An_unknown_name_leaves_the_current_panel_open()
    {
        Assert.Throws<ArgumentException>(() => Request("Nowhere"));

        Assert.Equal(["Home"], ShownPanels());
        Assert.Empty(Told);
    }

    private string[] ShownPanels()
    {
        Settle();
        var panels = World.FindAll<RegisteredPanel>();
        // Checked after the fades, so a panel left half transparent or deaf to the pointer fails
        // here.
        Assert.All(panels, panel => Assert.True(panel.SceneObject.Get<CanvasGroup>() is { Alpha: 1, BlocksPointer: true }));
        return [.. panels.Select(panel => panel.Name)];
    }
}
