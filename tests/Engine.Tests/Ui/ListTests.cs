namespace Brakmoor.Engine.Tests.Ui;

public sealed class ListTests : CanvasTest
{
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_thousand_items_need_only_the_cells_in_view(bool isHorizontal, float end)
    {
        var list = new RecycledGrid<Text>(new Vector2(100), () => new Text(Type), isHorizontal)
        {
            Width = 300, Height = 300, Show = (cell, index) => cell.Number = index,
        };
        list.SetCount(1000);
        Show(list);
        List<float> told = [];
        list.Scrolled += told.Add;

        list.NormalizedPosition = end;
        Step();

        var last = Assert.Single(list.SceneObject.AllBelow<Text>(), cell => cell.Value == "999");
        Assert.True(list.Box.ScreenRect.Contains(last.Box.ScreenRect));
        Assert.Equal(12, list.CellCount);
        Assert.Equal([end], told);
    }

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
    public void A_list_whose_content_shrinks_comes_back_into_view()
    {
        var content = new Element { Height = 5000 };
        var list = Show(new ScrollView { Children = [content] });
        list.NormalizedPosition = 0;

        content.Height = 1180;
        Step();

        Assert.Equal(100, list.Offset);
    }
}
