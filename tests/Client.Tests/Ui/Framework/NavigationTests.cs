/*
 * Tests what the back key does: close a window, return to the last panel, offer to flee or ask to
 * quit. Panels and dialogs write their setup, closing and answers into Told, so a test can check
 * the order of events. Subscribers to the key come before the panels, and a locked screen stops
 * the key altogether.
 */
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tests.Ui;

public sealed class NavigationTests : UiTest
{
    [Fact]
    public void Escape_walks_back_through_windows_and_panels_and_then_asks_to_quit()
    {
        Request("Shop", " for keys");
        // A second request for the same panel adds no step to the way back and does not replace
        // the data: Shop is later set up with " for keys".
        Request("Shop", " again");
        Settle();
        Request("Garage");
        Ask("asked", WindowParameters.Default);
        Settle();
        // Drops the entries from opening, so that only the way back is compared.
        Told.Clear();

        Escape(times: 3);
        Assert.Equal(["asked None", "close Garage", "setup Shop for keys", "close Shop", "setup Home"], Told);
        Escape();
        Assert.Equal(["Menu/LeaveGameWindow/Title"], ShownTitles());
        // Escape closes the question without quitting; the next one asks again.
        Escape();
        Assert.Empty(ShownTitles());
        Assert.False(World.Application.WantsToQuit);

        Escape();
        Player.Click("Menu/LeaveGameWindow/AcceptButton");
        Assert.True(World.Application.WantsToQuit);
    }

    [Theory, InlineData(SceneType.Menu, "Description"), InlineData(SceneType.Tutorial1, "FirstBattle")]
    public void The_question_whether_to_quit_says_what_is_lost(SceneType scene, string message)
    {
        CurrentScene = scene;

        Escape();

        Settle();
        Assert.Contains($"Menu/LeaveGameWindow/{message}", World.FindAll<Text>().Select(text => text.Value));
    }

    [Theory, InlineData(false, 1), InlineData(true, 0)]
    public void In_a_battle_Escape_offers_to_flee_unless_a_scene_is_loading(bool isLoading, int offers)
    {
        var fleeing = Listen<ConsiderFleeingSignal>();
        CurrentScene = SceneType.LumberMill;
        IsLoading = isLoading;

        Escape();

        Assert.Equal(offers, fleeing.Count);
        Assert.False(Windows.AnyWindow);
    }

    [Fact]
    public void A_subscriber_gets_every_press_until_it_is_done()
    {
        int presses = 0;
        Request("Shop");
        Settle();
        // Returning true ends the subscription. The first two presses are thus used up here while
        // Shop stays, and the third reaches the panels.
        Navigation.SubscribeToBackButton(() => ++presses == 2);
        Func<bool> never = () => false;
        Navigation.SubscribeToBackButton(never);
        Navigation.SubscribeToBackButton(never);
        // One call must undo both subscriptions, or the one left would swallow every press.
        Navigation.UnsubscribeFromBackButton(never);

        Escape(times: 2);
        Assert.Equal("Shop", Ui.CurrentPanel);
        Escape();

        Assert.Equal((2, "Home"), (presses, Ui.CurrentPanel));
    }

    [Fact]
    public void A_locked_screen_ignores_the_key_but_not_the_button()
    {
        var back = Ui.OverlayPosition.SceneObject.AddChild(new PreviousPanelButton("Back"));
        var locker = Container.Require<UILockerService>();
        Request("Shop");
        locker.BlockScreen(true);
        locker.BlockScreen(true);
        // Locks are counted: two on and one off leave the screen locked.
        locker.BlockScreen(false);
        Settle();

        Escape();
        Assert.Equal("Shop", Ui.CurrentPanel);
        Player.Click(back);
        // Read without settling, so Home is still the next panel and not yet the current one.
        Assert.Equal("Home", Ui.NextPanel);
    }

    private void Escape(int times = 1)
    {
        for (int i = 0; i < times; i++)
        {
            Player.Press(Key.Escape);
            // Lets each change finish before the next press.
            Settle();
        }
    }
}
