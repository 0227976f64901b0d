/*
 * Moves scroll views by wheel, by hand and by shrinking their content, and reads Offset, which is
 * 0 at the top of the content and grows towards its end.
 */
namespace Brakmoor.Engine.Tests.Ui;

public sealed class ListTests : CanvasTest
{
    [Theory]
    [InlineData(false, 240)]
    [InlineData(true, 0)]
    public void The_wheel_moves_a_list_unless_it_is_locked(bool isLocked, float offset)
    {
        var list = Show(new ScrollView { IsLocked = isLocked, Children = [new Element { Height = 5000 }] });

        Player.PointAt(list);
        World.Input.Feed.TurnWheel(-2);
        World.Run(1);

        Assert.Equal(offset, list.Offset);
    }

    [Fact]
    public void A_thrown_list_leaves_the_hand_at_the_hands_speed()
    {
        const int step = 10;
        var list = Show(new ScrollView { Children = [new Element { Height = 5000 }] });
        var hand = World.Screen.Size / 2;
        World.Input.Feed.MoveMouse(hand);
        World.Input.Feed.Press(Key.MouseLeft);
        for (int frame = 0; frame < 10; frame++)
        {
            World.Frame(1 / 60f);
            World.Input.Feed.MoveMouse(hand += Vector2.UnitY * step);
        }
        // The last move was fed after the last frame of the loop, so one more frame has to take it
        // in before the offset is read. The frame after the release must then move the list by
        // about the same 10.
        World.Frame(1 / 60f);

        float before = list.Offset;
        World.Input.Feed.Release(Key.MouseLeft);
        World.Frame(1 / 60f);

        Assert.InRange(list.Offset - before, step * 0.8f, step * 1.1f);
    }

    [Fact]
    public void A_list_whose_content_shrinks_comes_back_into_view()
    {
        var content = new Element { Height = 5000 };
        var list = Show(new ScrollView { Children = [content] });
        // Zero is the end of the list. After the content shrinks to 1180, a view 1080 high can be
        // at most 100 from the top.
        list.NormalizedPosition = 0;

        content.Height = 1180;
        Step();

        Assert.Equal(100, list.Offset);
    }
}
