namespace Brakmoor.Engine.Tests.Input;

public sealed class InputTests : WorldTest
{
    private InputState Input => World.Input;

    [Fact]
    public void Two_clicks_between_two_frames_are_both_seen_each_where_it_happened()
    {
        Input.Feed.Click(new Vector2(10, 0));
        Input.Feed.Click(new Vector2(20, 0));

        List<(float, bool)> seen = [];
        for (int frame = 0; frame < 5; frame++)
        {
            Step();
            seen.AddRange(Input.Touches.Select(touch => (touch.Position.X, touch.HasBegun)));
        }
        Assert.Equal([(10, true), (10, false), (20, true), (20, false)], seen);
    }

    [Fact]
    public void Each_finger_moves_independently()
    {
        Input.Feed.PutFinger(0, Vector2.Zero);
        Input.Feed.PutFinger(1, Vector2.One);
        Input.Feed.MoveFinger(1, new Vector2(4, 1));
        Step(2);
        Assert.Equal([Vector2.Zero, new Vector2(3, 0)], Input.Touches.Select(touch => touch.Delta));
    }

    [Fact]
    public void Movement_keys_act_as_a_stick_and_key_presses_carry_their_modifiers()
    {
        foreach (var key in new[] { Key.W, Key.LeftControl, Key.A })
            Input.Feed.Press(key);
        Step();
        Assert.Equal(new KeyPress(Key.A, Control: true), Input.KeyPresses[^1]);

        Step();
        Assert.False(Input.WasPressed(Key.W));
        Assert.Equal(new Vector2(-1, 1).Normalized(), Input.KeyStick);
    }
}
