/*
 * Tests Gui, which shows screens by class or by name, keeps a history for going back, and dims
 * what lies behind a message box. The constructor puts a pressable element on a canvas of its own
 * behind the Gui, so tests can see whether clicks get through. Most checks follow a step or a
 * second of running time, since positions and fades are not settled before.
 */
using MorvelLib.UI;

namespace Brakmoor.Client.Tests.Ui;

public sealed class GuiTests : GameTest
{
    private readonly Gui _gui;
    private readonly Pressable _behind = new();
    private readonly UiDriver _player;

    public GuiTests()
    {
        World.Add(new Canvas { Children = [_behind] });
        _gui = World.Add(new Gui());
        _player = new UiDriver(World);
        Container.RegisterInstance(_gui);
        // A screen is looked up by its class name within the folder, so Show without a name finds
        // these two.
        World.Resources.AddTemplate(Gui.Folder + nameof(Home), () => new Home());
        World.Resources.AddTemplate(Gui.Folder + nameof(Shop), () => new Shop());
    }

    [Fact]
    public void Only_the_newer_of_two_boxes_is_above_the_dimming_and_after_the_last_it_takes_no_clicks()
    {
        List<string> pressed = [];
        var older = ShowBox("Older", () => pressed.Add("older"));
        var newer = ShowBox("Newer", () => pressed.Add("newer"));
        World.Run(1);
        // A second box pushes the first one out of the pop-up canvas and down to the ordinary one.
        Assert.Equal((_gui.Canvas.SceneObject, _gui.PopUpCanvas.SceneObject), (older.SceneObject.Parent, newer.SceneObject.Parent));
        // The higher index puts the dimming in front of the older box.
        Assert.True(_gui.PopUpBackgroundInstance.SceneObject.Index > older.SceneObject.Index);
        Assert.False(_player.CanReach(_behind));

        _player.Click("Newer");
        _player.Click("Older");
        Assert.Equal(["newer", "older"], pressed);
        // Clicks pass at once, while the dimming itself is switched off only after its fade.
        Assert.True(_player.CanReach(_behind));

        World.Run(1);
        Assert.False(_gui.PopUpBackgroundInstance.IsActive);
        // A closed box is kept and filled again for the next message.
        Assert.Same(older, ShowBox("Reused", null));
    }

    [Fact]
    public void A_box_without_auto_hide_stays_until_the_delay_has_turned_it_on()
    {
        var box = ShowBox("Press", null);
        // At one second the press leaves the box open. After 2.1 seconds in all, the delay of two
        // has passed, and the same press closes it.
        box.SetAutoHide(false, delayToInvert: 2);
        World.Run(1);
        _player.Click("Press");
        Assert.True(_gui.AnyVisibleDialog);

        World.Run(1.1f);
        _player.Click("Press");
        Assert.False(_gui.AnyVisibleDialog);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Going_back_shows_the_previous_screen_even_if_it_was_closed(bool isClosed)
    {
        var home = _gui.Show<Home>();
        _gui.Show<Shop>();
        if (isClosed)
            _gui.Close<Home>();

        _gui.GoBack();
        // The history is empty by now, so the second call must leave Home where it is.
        _gui.GoBack();

        // A screen that was only covered comes back as the same object; a closed one is created
        // anew.
        Assert.Equal(!isClosed, home == Assert.IsType<Home>(_gui.TopScreen));
        Assert.Equal((false, ""), (_gui.IsScreenActive<Shop>(), _gui.GetPreviousScreen()));
    }

    [Fact]
    public void A_new_status_message_takes_the_place_of_a_closed_one_and_covers_no_other()
    {
        var first = Show();
        float free = first.Bottom;
        var second = Show();
        // Frees the first place while the second message stays, so the third must fill the gap and
        // not be stacked on top.
        _gui.Close(first);
        Step();

        var third = Show();

        Assert.Equal(free, third.Bottom);
        Assert.False(third.Box.ScreenRect.Overlaps(second.Box.ScreenRect));

        GenericStatusMessage Show()
        {
            var message = _gui.Show<GenericStatusMessage>(GuiScreenType.ConnectionStatusOverlay)!;
            // The position can be read only after a step has laid the message out.
            Step();
            return message;
        }
    }

    [Fact]
    public void A_missing_template_leaves_the_current_screen_on_display()
    {
        var home = _gui.Show<Home>();

        // The given name wins over the class: Shop has a template, but "Nowhere" has none.
        Assert.Null(_gui.Show<Shop>("Nowhere"));
        Assert.Same(home, _gui.TopScreen);
        Assert.Contains("Cannot find screen Nowhere", TakeErrors());
    }

    [Fact]
    public void Notifications_are_shown_one_after_the_other()
    {
        var notifications = World.Add(new NotificationGui());
        var home = notifications.Show<Home>()!;
        var shop = notifications.Show<Shop>()!;
        // The second notification exists already but stays inactive until the first is closed.
        Assert.Equal((true, false), (home.IsActive, shop.IsActive));

        notifications.Close(home);
        Assert.True(shop.IsActive);

        notifications.Close(shop);
        World.Run(1);
        Assert.False(_gui.PopUpBackgroundInstance.IsActive);
    }

    private static GenericMessageBoxScreen ShowBox(string button, Action? onPressed) =>
        GenericMessageBoxScreen.Show(new GenericMessageBoxDef { Caption = "Notice", ButtonALabel = button, ButtonAAction = onPressed })!;

    private sealed class Home : Element;

    private sealed class Shop : Element;
}
