/*
 * Feeds simulated fingers and mouse movement to a ScreenInputWidget and checks the view delta and
 * the clicks that come out. The constructor puts the widget on a canvas and runs one frame before
 * any input. After that, input reaches the widget only when a test steps the world, so each feed
 * call is followed by a Step before CurrentTouchDelta is read.
 */
using Brakmoor.Client.Ui.Battle;

namespace Brakmoor.Client.Tests.Render.Cameras;

public sealed class ScreenInputTests : GameTest
{
    private static readonly Vector2 Middle = new(960, 540);

    private readonly ScreenInputWidget _screen = new();

    public ScreenInputTests()
    {
        _screen.Children = [_screen.CenterClickArea = new Element { Inset = 400 }];
        World.Add(new Canvas { Children = [_screen] });
        Step();
    }

    private InputFeed Feed => World.Input.Feed;

    /// <summary>
    /// A drag of zero is a tap. The tap at x = 100 misses because the click area is inset by 400.
    /// </summary>
    [Theory]
    [InlineData(960, 0, 1)]
    [InlineData(960, 80, 0)]
    [InlineData(100, 0, 0)]
    public void Only_a_tap_in_the_middle_is_a_click(float x, float drag, int clicks)
    {
        var slot = World.Add(new ClickCounter());
        _screen.SetActiveInteraction(slot);

        new UiDriver(World).Drag(Middle with { X = x }, new Vector2(drag, 0));

        Assert.Equal(clicks, slot.Clicks);
    }

    [Fact]
    public void A_second_finger_neither_steers_nor_stops_the_first()
    {
        // The first finger must be seen a frame before the second, so that it is the one that
        // steers.
        Feed.PutFinger(0, Middle);
        Step();
        Feed.PutFinger(1, Vector2.One);
        Step();
        Feed.MoveFinger(1, Middle);
        Feed.LiftFinger(1);
        Step();
        Assert.Equal(Vector2.Zero, _screen.CurrentTouchDelta);

        Feed.MoveFinger(0, Middle + new Vector2(50, 0));
        Step();
        Assert.True(_screen.CurrentTouchDelta.X > 0);
    }

    [Fact]
    public void A_forbidden_direction_is_dropped_and_the_other_axis_passes()
    {
        _screen.AllowRightSwipe(false);
        Feed.PutFinger(0, Middle);
        Step();

        Feed.MoveFinger(0, Middle + new Vector2(50, 50));
        Step();

        Assert.Equal(0, _screen.CurrentTouchDelta.X);
        // The finger moved by +50 in y, yet the delta is negative: the widget turns the vertical
        // axis round.
        Assert.True(_screen.CurrentTouchDelta.Y < 0);
    }

    [Fact]
    public void A_drag_counts_once_by_the_default_density_however_long_the_finger_then_rests()
    {
        Feed.PutFinger(0, Middle);
        Step();
        Feed.MoveFinger(0, Middle + new Vector2(340, -170));
        var whole = Vector2.Zero;
        // Summing 100 frames catches a delta that is repeated while the finger rests. The factor
        // is 60 / 340, so -170 becomes 30 with its sign turned.
        for (int frame = 0; frame < 100; frame++)
        {
            Step();
            whole += _screen.CurrentTouchDelta;
        }

        Assert.Equal(0, Vector2.Distance(new Vector2(60, 30), whole), .01f);
    }

    [Theory, InlineData("800", 60), InlineData("3200", 15)]
    public void A_mouse_that_counts_more_dots_an_inch_turns_the_view_no_faster(string dpi, float expected)
    {
        // The options are registered before a new widget is created, because the one in the field
        // was built without them. Four times the dots per inch gives a quarter of the turn: 60 / 4
        // = 15.
        Container.RegisterInstance(LaunchOptions.Parse(["--mouse-dpi", dpi])!);
        var screen = new ScreenInputWidget();
        World.Add(new Canvas { Children = [screen] });
        World.Input.CapturesMouse = true;

        Feed.MoveMouseBy(new Vector2(340, 0));
        Step();

        Assert.Equal(expected, screen.CurrentTouchDelta.X, .01f);
    }

    private sealed class ClickCounter : Component, ISupportCenterClick
    {
        public int Clicks { get; private set; }

        public void HandleCenterClick() => Clicks++;
    }
}
