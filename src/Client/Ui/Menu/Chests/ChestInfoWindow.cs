/*
 * Shows a chest's picture, name and description on the left and a scrolling grid of its loot on
 * the right. The constructor lays out empty parts, and Setup fills them all from the one
 * ChestProductData it is given. Name, colours and loot order come from ChestExtensions, so they
 * match the chest's widget.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Shows a chest beside everything that it can hold. It is opened with a <see cref="ChestProductData"/>.</summary>
[Window("ChestInfoWindow")]
public sealed class ChestInfoWindow : WindowBase<bool>
{
    /// <summary>
    /// The list starts 40 to the right of the stage, at 560, and the heading above it uses the same
    /// value to stay aligned.
    /// </summary>
    private const float StageWidth = 520, StageHeight = 640, ListLeft = StageWidth + 40;

    private readonly MoorGround _ground;
    /// <summary>
    /// At 580 wide and 30 to the left, the picture runs 30 past the 520 wide stage on both sides
    /// and so stays centred on it.
    /// </summary>
    private readonly ChestPicture _picture;
    private readonly Heading _Title;
    private readonly Body _Subscription;
    private readonly InventoryItemScrollView _RewardsRoot;

    [Template("Prefabs/UI/Windows/ChestInfoWindow")]
    public ChestInfoWindow() => Content =
    [
        new Panel
        {
            Width = 1620, Height = 864, Box = { LocalPosition = new Vector3(0, -36, 0) },
            Children =
            [
                _ground = new MoorGround(new Vector2(StageWidth, StageHeight), new Vector2(StageWidth / 2, 310), 210, 450)
                {
                    Left = 0, Top = 0, Width = StageWidth, Height = StageHeight,
                },
                _picture = new ChestPicture(580) { Left = -30, Top = 10 },
                new Column
                {
                    Left = Space.Panel, Top = StageHeight + 20, Width = StageWidth - 2 * Space.Panel, Gap = Space.Inner,
                    Children = [_Title = new Heading(), _Subscription = new Body { Colour = Hue.Fog, Lines = 3 }],
                },
                new Heading("Menu/UI/Chests/Info/LineText") { Left = ListLeft, Top = 28 },
                CloseButton = new IconButton("close", 48) { Right = Space.Panel, Top = Space.Panel },
                _RewardsRoot = new InventoryItemScrollView(CreateHost, ItemListLayout.Grid) { Inset = new Edges(ListLeft, 104, 52, 0) },
            ],
        },
    ];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        // The chest is required: a missing one stops the setup here, before any part is filled.
        var chest = setupDataContainer.Get<ChestProductData>() ?? throw new ArgumentException("The window needs a chest.");
        _ground.Colours = chest.Colours;
        _picture.Show(chest);
        _Title.SetLocalized(chest.NameKey);
        _Subscription.SetLocalized(LocalizationKeys.GetChestDescriptionKey(chest.Product.ProductId));
        // The grid keeps the order of GetLoot, so the lowest ViewPriority comes first.
        _RewardsRoot.SetViewedItems(chest.GetLoot().Select(item => new InventoryItemWidgetData(item, showInfo: true, fullRP: false)));
    }

    private static InventoryItemHost CreateHost() => new(InventoryItemWidgetType.Small) { Width = 238, Height = 200, IsLoot = true };
}
