/*
 * Tests a horizontal list that creates widgets only for the part in view and moves them along
 * while scrolling. Strip is the list, CellPool lends it cells and takes them back, and Cell
 * remembers the item it was set up with. The tests move the scroll offset, step once, and compare
 * the active cells with the expected items.
 */
using QV.UI.Menu;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class FastScrollLayoutTests : GameTest
{
    private readonly Strip _strip = new();

    public FastScrollLayoutTests()
    {
        World.Add(new Canvas { Children = [_strip] });
        _strip.Initialize(new CellPool(_strip));
        _strip.Rebuild([.. Enumerable.Range(0, 100)]);
    }

    /// <summary>
    /// A cell takes 200 plus a gap of 20. At offset 450 the first in view is item 2, since 450 /
    /// 220 is 2.05, and five cells are used for a width of 800. At the end the offset stops at
    /// 21,980 - 800 = 21,180, which gives item 96 and leaves only four.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 4)]
    [InlineData(450, 2, 6)]
    [InlineData(float.MaxValue, 96, 99)]
    public void Only_the_items_in_view_have_widgets(float offset, int first, int last)
    {
        _strip.ScrollRect.MoveTo(offset);
        Step();

        var shown = World.FindAll<Cell>().OrderBy(cell => cell.Box.Position.X).ToList();
        Assert.Equal(Enumerable.Range(first, last - first + 1), shown.Select(cell => cell.Item));
        // The remainder is the part of the first cell and its gap that has been scrolled out: 10
        // at offset 450.
        Assert.Equal(_strip.ScrollRect.Box.ScreenRect.Left - _strip.ScrollRect.Offset % 220, shown[0].Box.ScreenRect.Left, .5f);
    }

    [Fact]
    public void Scrolling_reuses_widgets_and_a_wider_view_gets_more()
    {
        // Each jump passes more than two cells, so several have to change places at once.
        for (int offset = 0; offset < 20_000; offset += 500)
        {
            _strip.ScrollRect.MoveTo(offset);
            Step();
        }

        // Idle cells are counted too, so a total of five proves that none was added after the
        // first view.
        Assert.Equal(5, _strip.SceneObject.AllBelow<Cell>(includeInactive: true).Count);

        _strip.Width = 1200;
        Step();
        Assert.Equal(7, World.FindAll<Cell>().Count());
    }

    private sealed class Strip : FastScrollHorizontalLayout<int>
    {
        public Strip()
        {
            Width = 800;
            Height = 100;
            Spacing = 20;
            ScrollRect.Inset = 0;
            Children = [ScrollRect];
        }
    }

    private sealed class CellPool(Strip strip) : IFastScrollLayoutWidgetPool<int>
    {
        private readonly Stack<Cell> _idle = [];

        public void Push(IFastScrollLayoutWidget<int> widget)
        {
            var cell = (Cell)widget;
            // An inactive cell is not found by FindAll, so only those in use are compared.
            cell.IsActive = false;
            _idle.Push(cell);
        }

        public IFastScrollLayoutWidget<int> Pop(int item)
        {
            // Takes an idle cell before it creates one. The item is not stored here; the list
            // passes it on through Setup.
            var cell = _idle.TryPop(out var idle) ? idle : strip.ScrollRect.Children[0].AddChild(new Cell());
            cell.IsActive = true;
            return cell;
        }

        public IFastScrollLayoutWidget<int> GetSource() => new Cell();
    }

    private sealed class Cell : Element, IFastScrollLayoutWidget<int>
    {
        public Cell() => Width = 200;

        public int LayoutIndex { get; set; }
        public int Item { get; private set; }

        public void Setup(int item) => Item = item;

        public float GetHeight() => 100;

        public float GetWidth() => Width;
    }
}
