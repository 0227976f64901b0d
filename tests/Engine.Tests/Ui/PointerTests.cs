/*
 * Checks which control a pointer or a key reaches. Input goes in through Player or the feed, and
 * the buttons made by Named add their names to _clicked, so the list shows who was clicked and in
 * what order. Where no size or layout parts them, the buttons overlap in the middle of the screen,
 * and a click there tells which one is on top.
 */
namespace Brakmoor.Engine.Tests.Ui;

public sealed class PointerTests : CanvasTest
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so the list starts empty.
    /// </summary>
    private readonly List<string> _clicked = [];

    /// <summary>
    /// Without an override the order is relative to the parent canvas: 0 still lies above the
    /// siblings, even later ones, and -1 below them. With an override it is compared with the
    /// parent's 10, so 5 lies below and 11 above.
    /// </summary>
    [Theory]
    [InlineData(0, false, "nested")]
    [InlineData(-1, false, "plain")]
    [InlineData(5, true, "plain")]
    [InlineData(11, true, "nested")]
    public void What_is_drawn_on_top_is_pressed(int order, bool overrides, string expected)
    {
        var nested = new Canvas { Order = order, OverridesOrder = overrides, Children = [Named("nested")] };
        World.Add(new Canvas { Order = 10, Children = [nested, Named("covered"), Named("plain")] });

        Player.ClickAt(Middle);

        Assert.Equal([expected], _clicked);
    }

    /// <summary>
    /// A group that is transparent or does not block lets the click through to the button below.
    /// One that is merely not interactable still catches it, so neither button is clicked.
    /// </summary>
    [Theory]
    [InlineData(1, true, true, "above")]
    [InlineData(0, true, true, "below")]
    [InlineData(1, false, true, "below")]
    [InlineData(1, true, false, "")]
    public void A_canvas_group_decides_whether_its_content_can_be_clicked(float alpha, bool blocks, bool isInteractable, string expected)
    {
        var group = new CanvasGroup();
        Show(new Element { Children = [Named("below"), new Element { Components = [group], Children = [Named("above")] }] });

        group.Alpha = alpha;
        group.BlocksPointer = blocks;
        group.IsInteractable = isInteractable;
        Player.ClickAt(Middle);

        Assert.Equal(expected, string.Concat(_clicked));
    }

    [Fact]
    public void A_canvas_group_can_ignore_a_hidden_and_locked_parent()
    {
        var own = new Element { Components = [new CanvasGroup { IgnoresParents = true }], Children = [Named("own")] };
        Show(new Element { Components = [new CanvasGroup { Alpha = 0, IsInteractable = false }], Children = [own] });

        Player.ClickAt(Middle);

        Assert.Equal(["own"], _clicked);
    }

    [Fact]
    public void A_canvas_can_be_put_on_a_part_and_taken_off_again()
    {
        var raised = Named("raised");
        Show(new Element { Children = [raised, Named("cover")] });

        // The later sibling covers the raised button, so it takes a canvas of a higher order to
        // win the first click. Without the canvas the cover wins again, until the new index makes
        // the raised button the last child.
        var canvas = raised.SceneObject.AddComponent(new Canvas { Order = 1 });
        Player.ClickAt(Middle);
        canvas.RemoveComponentNow();
        Player.ClickAt(Middle);
        raised.SceneObject.Index = 1;
        Player.ClickAt(Middle);

        Assert.Equal(["raised", "cover", "raised"], _clicked);
    }

    [Fact]
    public void A_button_reports_its_states_and_no_click_when_released_elsewhere()
    {
        var button = Named("button", size: 100);
        List<(ControlState, bool)> states = [];
        // Subscribed before Show, so that the instant change to Normal on appearing is heard too.
        button.StateChanged += (state, isInstant) => states.Add((state, isInstant));
        Show(button);

        // The button is 100 wide, so a drag of 300 from its middle ends outside: Pressed goes back
        // to Normal without a click.
        Player.Drag(Middle, new Vector2(300, 0));
        button.IsDisabled = true;

        Assert.Empty(_clicked);
        Assert.Equal(
            [
                (ControlState.Normal, true), (ControlState.Highlighted, false), (ControlState.Pressed, false),
                (ControlState.Normal, false), (ControlState.Disabled, false),
            ],
            states);
    }

    [Fact]
    public void Dragging_a_list_scrolls_it_without_a_click()
    {
        var list = Show(new ScrollView { Children = [new Column { Children = [Named("row", size: 2000)] }] });

        Player.ClickAt(Middle);
        // The drag starts on the same row as the click before it; a second "row" in the list would
        // mean that it also counted as a click.
        Player.Drag(Middle, new Vector2(0, 100));

        Assert.Equal(["row"], _clicked);
        Assert.Equal(100, list.Offset, 1f);
    }

    [Fact]
    public void Clipped_and_transparent_parts_are_not_hit()
    {
        var half = Sprite.FromOutline("left half", "M0 0H12V24H0Z", 24);
        var image = new Image(half) { Width = 400, Height = 400, AlphaThreshold = .5f, CatchesPointer = true };
        Show(new Element { Width = 200, Height = 200, Clips = true, Children = [image] });

        // The image reaches 200 to either side of the middle, but its parent clips at 100, and the
        // outline fills the left half alone. So -150 is clipped, -50 is hit and 50 is transparent.
        SceneObject? MetAt(float x) => World.Screen.Pointers.HitTest(Middle + new Vector2(x, 0));
        Assert.Equal([null, image.SceneObject, null], [MetAt(-150), MetAt(-50), MetAt(50)]);
    }

    [Fact]
    public void Two_fingers_press_two_buttons_and_leave_nothing_highlighted()
    {
        Pressable left = Named("left", size: 100), right = Named("right", size: 100);
        Show(new Row { Children = [left, right] });

        World.Input.Feed.PutFinger(0, left.Box.ScreenRect.Centre);
        World.Input.Feed.PutFinger(1, right.Box.ScreenRect.Centre);
        Step();
        // A lifted finger points at nothing any more, so its button must return to Normal instead
        // of Highlighted, while the other finger keeps its button pressed.
        World.Input.Feed.LiftFinger(1);
        Step();

        Assert.Equal((ControlState.Pressed, ControlState.Normal), (left.State, right.State));
        Assert.Equal(["right"], _clicked);
    }

    [Fact]
    public void A_captured_mouse_presses_nothing()
    {
        Show(Named("button"));
        World.Input.CapturesMouse = true;

        Player.ClickAt(Middle);

        Assert.Empty(_clicked);
    }

    [Fact]
    public void Tab_reaches_only_the_usable_controls_of_the_window_in_front()
    {
        var disabled = Named("disabled", size: 50);
        disabled.IsDisabled = true;
        // The backdrop cuts off the button before it, and the disabled one is passed over. Two
        // controls remain, so the third Tab wraps round to the first.
        Show(new Element
        {
            Children = [Named("behind", size: 50), new Backdrop(), disabled, Named("first", size: 50), Named("second", size: 50)],
        });
        List<Control> heard = [];
        World.Screen.ControlUsed += heard.Add;

        for (int i = 0; i < 3; i++)
        {
            Player.Press(Key.Tab);
            Player.Press(Key.Enter);
        }

        Assert.Equal(["first", "second", "first"], _clicked);
        Assert.Equal(_clicked, heard.Select(control => control.Name));
    }

    /// <summary>
    /// Each case makes one handler throw in both rounds of the loop. The clicks must still arrive,
    /// so a hit area that throws counts as hit, and the failure is logged the first time alone.
    /// </summary>
    [Theory, InlineData("press"), InlineData("area"), InlineData("key")]
    public void A_handler_that_always_throws_is_logged_once_and_its_button_still_works(string faulty)
    {
        var button = Show(new FaultyButton(faulty) { Clicked = () => _clicked.Add("click") });

        for (int i = 0; i < 2; i++)
        {
            World.Input.Feed.Click(Middle);
            Step(2);
            button.TakeFocus();
            Player.Press(Key.A);
        }

        Assert.Equal(2, _clicked.Count);
        Assert.EndsWith(faulty, Assert.Single(TakeLog()).Message);
    }

    private Pressable Named(string name, float? size = null)
    {
        var button = new Pressable { Name = name, Clicked = () => _clicked.Add(name) };
        if (size is { } side)
        {
            button.Width = side;
            button.Height = side;
        }
        return button;
    }

    /// <summary>
    /// Takes part in hit testing, pressing and key input through one method. The exception carries
    /// the handler's name as its message, which the test looks for at the end of the log record.
    /// </summary>
    private sealed class FaultyButton(string faulty) : Pressable, IHitArea
    {
        public bool Contains(Vector2 point, Rect area) => Pass("area");

        protected override void OnPress(Pointer pointer) => Pass("press");

        protected override void OnKey(KeyPress press) => Pass("key");

        private bool Pass(string handler) => handler == faulty ? throw new InvalidOperationException(handler) : true;
    }
}
