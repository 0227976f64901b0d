using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The block of text that a list of items is shown with.</summary>
public enum ItemListWindowDescriptionType { None = 0, MegaContainer = 1, SimpleContainer = 2 }

/// <summary>Setup data of <see cref="ItemsListWindow"/>. Both texts are localization keys.</summary>
public sealed record ItemsListWindowData(
    List<InventoryItemDescriptor> Items, string TitleTextKey, string LineText, ItemListWindowDescriptionType DescriptionType);

/// <summary>Shows a grid of items, such as what a chest may hold. A single row of them has large cards.</summary>
[Window("ItemsListWindow")]
public sealed class ItemsListWindow : WindowBase<bool>
{
    private const int LargeColumns = 4, MaxColumns = 7;
    private const float MaxViewPortYSize = 552;

    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;

    private readonly Panel _panel;
    private readonly Text _TitleText, _LineText;
    private readonly Column _DescriptionContainer;
    private readonly InventoryItemScrollView _ScrollView, _largeItems;
    private readonly Dictionary<ItemListWindowDescriptionType, Element?> _CachedDescriptionsDict = [];
    private Vector3? _AnimationStartPosition;

    [Template("Prefabs/UI/Windows/ItemsListWindow")]
    public ItemsListWindow() => Content =
    [
        _panel = new Panel
        {
            Flow = Flow.Column, Padding = new Edges(Space.Edge, 24, Space.Edge, Space.Part), Gap = Space.Part,
            Children =
            [
                new Row { Children = [_TitleText = new Title { Grow = 1 }, CloseButton = new IconButton("close", 48)] },
                _DescriptionContainer = new Column(),
                _LineText = new Label { Colour = Hue.Fog },
                _ScrollView = new InventoryItemScrollView(() => new(InventoryItemWidgetType.Small) { IsLoot = true }, ItemListLayout.Grid),
                _largeItems = new InventoryItemScrollView(() => new(InventoryItemWidgetType.Big) { IsLoot = true }, ItemListLayout.Grid),
            ],
        },
    ];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        var data = setupDataContainer.Get<ItemsListWindowData>() ?? throw new ArgumentException("There are no items to list.");
        ShowItems(data.Items);
        _TitleText.SetLocalized(data.TitleTextKey);
        _LineText.SetLocalized(data.LineText);
        SetupDescription(data.DescriptionType);
        _AnimationStartPosition = setupDataContainer.Get<InformationWindow.InformationWindowAnimationParameters>()?.AnimationStartPosition;
    }

    protected override void PlayShowAnimation()
    {
        base.PlayShowAnimation();
        GrowFrom(_panel, _AnimationStartPosition);
    }

    private void ShowItems(List<InventoryItemDescriptor> items)
    {
        bool areLarge = items.Count <= LargeColumns;
        var cell = areLarge ? InventoryItemHost.BigSize : InventoryItemHost.SmallSize;
        int columns = areLarge ? LargeColumns : Math.Min(items.Count, MaxColumns);
        int rows = Math.Max(1, (items.Count + columns - 1) / columns);
        _panel.Width = columns * (cell.X + Space.Part) - Space.Part + 2 * Space.Edge;

        var list = areLarge ? _largeItems : _ScrollView;
        _largeItems.IsActive = areLarge;
        _ScrollView.IsActive = !areLarge;
        list.Height = Math.Min(rows * (cell.Y + Space.Part), MaxViewPortYSize);
        list.SetViewedItems(items.Select(item => new InventoryItemWidgetData(item, showInfo: true, fullRP: false)));
    }

    private void SetupDescription(ItemListWindowDescriptionType type)
    {
        if (type != ItemListWindowDescriptionType.None && !_CachedDescriptionsDict.ContainsKey(type))
        {
            var block = _ResourceLoader.LoadResourceOnScene<Element>(Path.GetItemsListDescriptionContent($"{type}"));
            _CachedDescriptionsDict[type] = block == null ? null : _DescriptionContainer.SceneObject.AddChild(block);
        }

        foreach (var (blockType, block) in _CachedDescriptionsDict)
            block?.IsActive = blockType == type;

        _DescriptionContainer.IsActive = _CachedDescriptionsDict.GetValueOrDefault(type) != null;
    }
}
