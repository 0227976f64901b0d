namespace QV.UI.Menu;

/// <summary>Shows one item of a <see cref="FastScrollLayout{TItem}"/>.</summary>
public interface IFastScrollLayoutWidget<in TItem>
{
    Box Box { get; }

    /// <summary>The index of the item that it shows.</summary>
    int LayoutIndex { get; set; }

    void Setup(TItem item);

    float GetHeight();

    float GetWidth();
}

/// <summary>The idle widgets of a <see cref="FastScrollLayout{TItem}"/>.</summary>
public interface IFastScrollLayoutWidgetPool<TItem>
{
    void Push(IFastScrollLayoutWidget<TItem> widget);

    /// <summary>Returns an active widget that suits the item.</summary>
    IFastScrollLayoutWidget<TItem> Pop(TItem item);

    /// <summary>Returns a widget that has the size of all the others.</summary>
    IFastScrollLayoutWidget<TItem> GetSource();
}

/// <summary>A long list that has widgets only for the items in view. A subclass places <see cref="ScrollRect"/> on the screen.</summary>
public abstract class FastScrollLayout<TItem> : Element
{
    protected FastScrollLayout(bool isHorizontal)
    {
        ScrollRect = new ScrollView(isHorizontal) { Children = [Content] };
        ScrollRect.Scrolled += _ => RefreshWidgets(forceUpdateData: false);
        ScrollRect.Box.SizeChanged += OnViewportResized;
    }

    public ScrollView ScrollRect { get; }

    /// <summary>The margins around the widgets.</summary>
    public float PaddingLeft { get; init; }
    public float PaddingRight { get; init; }
    public float PaddingUp { get; init; }
    public float PaddingDown { get; init; }

    /// <summary>The most widgets that are in view side by side, and above each other.</summary>
    public abstract int ColumnMaxCount { get; }
    public abstract int RowMaxCount { get; }

    /// <summary>The widgets in view.</summary>
    public List<IFastScrollLayoutWidget<TItem>> WidgetList { get; } = [];

    protected IReadOnlyList<TItem> DataList { get; private set; } = [];
    protected IFastScrollLayoutWidgetPool<TItem>? WidgetPool { get; private set; }
    protected Element Content { get; } = new();
    protected float WidgetWidth { get; private set; }
    protected float WidgetHeight { get; private set; }
    protected Vector2 PaddingSize => new(PaddingLeft + PaddingRight, PaddingUp + PaddingDown);
    protected Vector2 ViewportRect => ScrollRect.Box.Size;
    protected Vector2 ContentRectSize => Content.Box.Size;

    public void Initialize(IFastScrollLayoutWidgetPool<TItem> widgetPool)
    {
        WidgetPool = widgetPool;
        WidgetWidth = widgetPool.GetSource().GetWidth();
        WidgetHeight = widgetPool.GetSource().GetHeight();
        Rebuild([]);
    }

    /// <summary>Shows a new list from its start.</summary>
    public void Rebuild(IReadOnlyList<TItem> items)
    {
        DataList = items;
        UpdateContentSizeDelta();
        ScrollRect.MoveTo(0);
        RefreshWidgets(forceUpdateData: true);
    }

    /// <param name="forceUpdateData">Also sets up the widgets that show the right item already.</param>
    protected abstract void RefreshWidgets(bool forceUpdateData);

    /// <summary>Fits a widget to the content's height or width.</summary>
    protected abstract void RefreshWidgetOnContentSizeChanged(IFastScrollLayoutWidget<TItem> widget);

    /// <summary>Makes room for all items.</summary>
    protected abstract void UpdateContentSizeDelta();

    private void OnViewportResized()
    {
        WidgetList.ForEach(RefreshWidgetOnContentSizeChanged);
        RefreshWidgets(forceUpdateData: false);
    }
}
