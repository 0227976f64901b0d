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

/// <summary>Shows a grid of items, such as what a chest may hold.</summary>
[Window("ItemsListWindow")]
public sealed class ItemsListWindow : WindowBase<bool>
{
    private const int MinColumns = 4, MaxColumns = 7;
    private const float MaxViewPortYSize = 552;

    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;

    private readonly Panel _panel;
    private readonly Text _TitleText, _LineText;
    private readonly Column _DescriptionContainer;
    private readonly InventoryItemScrollView _ScrollView;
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
            ],
        },
    ];

    private static Vector2 Cell => InventoryItemHost.SmallSize;

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        var data = setupDataContainer.Get<ItemsListWindowData>() ?? throw new ArgumentException("There are no items to list.");
        int columns = Math.Clamp(data.Items.Count, MinColumns, MaxColumns);
        int rows = Math.Max(1, (data.Items.Count + columns - 1) / columns);
        _panel.Width = columns * (Cell.X + Space.Part) - Space.Part + 2 * Space.Edge;
        _ScrollView.Height = Math.Min(rows * (Cell.Y + Space.Part), MaxViewPortYSize);
        _ScrollView.SetViewedItems(data.Items.Select(item => new InventoryItemWidgetData(item, showInfo: true, fullRP: false)));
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
