/*
 * Turns the scroll offset into a range of item indexes and keeps widgets for that range alone.
 * Each refresh first returns the widgets outside the range to the pool and then fills the gaps, so
 * released widgets are available again in the same pass. WidgetList is in no particular order;
 * LayoutIndex tells which item a widget shows.
 */
namespace QV.UI.Menu;

/// <summary>A <see cref="FastScrollLayout{TItem}"/> in one row from left to right.</summary>
public abstract class FastScrollHorizontalLayout<TItem>() : FastScrollLayout<TItem>(isHorizontal: true)
{
    /// <summary>The gap between two widgets.</summary>
    public float Spacing { get; init; }

    /// <summary>
    /// The extra column covers a row cut off at both ends: a viewport of 500 with a stride of 120
    /// gives 5 + 1 = 6.
    /// </summary>
    public override int ColumnMaxCount => (int)MathF.Ceiling(ViewportRect.X / Stride) + 1;

    public override int RowMaxCount => 1;

    /// <summary>From one widget's left side to that of the next.</summary>
    protected float Stride => WidgetWidth + Spacing;

    /// <summary>
    /// Three widgets of 100 with gaps of 10 and padding of 20 need 340. Max keeps an empty list
    /// from subtracting a gap.
    /// </summary>
    protected override void UpdateContentSizeDelta() =>
        Content.Width = PaddingSize.X + WidgetWidth * DataList.Count + Spacing * Math.Max(DataList.Count - 1, 0);

    protected override void RefreshWidgetOnContentSizeChanged(IFastScrollLayoutWidget<TItem> widget) =>
        widget.Box.Height = ContentRectSize.Y - PaddingSize.Y;

    protected override void RefreshWidgets(bool forceUpdateData)
    {
        // Scrolling, resizing or Rebuild can lead here before Initialize has set the pool.
        if (WidgetPool == null)
            return;

        // With a left padding of 20 and a stride of 120, offset 260 gives index 2. Clamping covers
        // offsets inside the padding and beyond the last item.
        int first = Math.Clamp((int)MathF.Floor((ScrollRect.Offset - PaddingLeft) / Stride), 0, DataList.Count);
        int end = Math.Min(first + ColumnMaxCount, DataList.Count);
        // Runs backwards because RemoveAt shifts the entries behind it.
        for (int placed = WidgetList.Count - 1; placed >= 0; placed--)
        {
            if (WidgetList[placed].LayoutIndex >= first && WidgetList[placed].LayoutIndex < end)
                continue;

            WidgetPool.Push(WidgetList[placed]);
            WidgetList.RemoveAt(placed);
        }

        for (int index = first; index < end; index++)
        {
            var widget = FindWidget(index);
            if (widget != null && !forceUpdateData)
                continue;

            widget ??= Place(WidgetPool.Pop(DataList[index]), index);
            widget.Setup(DataList[index]);
        }
    }

    private IFastScrollLayoutWidget<TItem>? FindWidget(int index)
    {
        foreach (var widget in WidgetList)
        {
            if (widget.LayoutIndex == index)
                return widget;
        }

        return null;
    }

    private IFastScrollLayoutWidget<TItem> Place(IFastScrollLayoutWidget<TItem> widget, int index)
    {
        widget.LayoutIndex = index;
        widget.Box.Left = PaddingLeft + Stride * index;
        widget.Box.Top = PaddingUp;
        RefreshWidgetOnContentSizeChanged(widget);
        WidgetList.Add(widget);
        return widget;
    }
}
