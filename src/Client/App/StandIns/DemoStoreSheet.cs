/*
 * Shows what a product contains and what it costs, and lets the player take it or cancel. The
 * constructor builds the fixed layout. Setup needs a StoreProduct in its data, finds the table
 * rows with that product's id, and makes the picture and the lines from them. The get button, or
 * Enter, closes the window with true.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.App;

/// <summary>Shown in place of a store's payment sheet, for a <see cref="StoreProduct"/>. Its result is true if the player buys.</summary>
[Window("DemoStoreSheet")]
public sealed class DemoStoreSheet : WindowBase<bool>
{
    private const float PictureWidth = 440, ButtonHeight = 80;

    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly ShardsService _ShardsService = null!;
    [Dependency] private readonly List<ProductDef> _ProductDefs = null!;

    private readonly MoorGround _ground;
    private readonly LargeImage _pack;
    private readonly ItemPreviewWidget _item;
    private readonly Column _lines;
    private readonly Button _getButton;

    [Template("Prefabs/UI/Windows/DemoStoreSheet")]
    public DemoStoreSheet() => Content =
    [
        new Panel
        {
            // The first edge is 440 + 40 = 480, which keeps the text clear of the picture. The
            // picture's element is free of the column and sits at the panel's left side, so a new
            // PictureWidth moves both.
            Width = 1088, Flow = Flow.Column, Padding = new Edges(PictureWidth + 40, Space.Panel, 40, 40), Gap = Space.Part,
            Children =
            [
                new Element
                {
                    IsFree = true, Left = 0, Top = 0, Bottom = 0, Width = PictureWidth,
                    Children =
                    [
                        _ground = new MoorGround(new Vector2(560, 704), new Vector2(280, 356), 190, 470, round: 0),
                        _pack = new LargeImage { Width = PackPictures.Size.X, Height = PackPictures.Size.Y },
                        _item = new ItemPreviewWidget { Width = 360, Height = 360 },
                    ],
                },
                new Heading("Menu/Store/Demo/Title"),
                _lines = new Column { Gap = Space.Part },
                new Row
                {
                    Height = 112, Gap = Space.Part, Padding = (Space.Part, 0),
                    Children =
                    [
                        new Icon("info") { Colour = Hue.Lichen },
                        new Body("Menu/Store/Demo/Notice") { Grow = 1, Colour = Hue.Lichen },
                    ],
                },
                new Row
                {
                    Gap = Space.Part,
                    Children =
                    [
                        CloseButton = new Button("Menu/Dialog/Cancel") { Width = 240, Height = ButtonHeight },
                        _getButton = new Button("Menu/Store/Demo/Get")
                        {
                            Grow = 1, Height = ButtonHeight, Role = Role.Main, Clicked = () => CloseWith(true),
                        },
                    ],
                },
            ],
        },
    ];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        var product = setupDataContainer.Get<StoreProduct>() ?? throw new ArgumentException("The sheet needs a product.");
        // Each row with this id is one item of the product with its own count, so three rows give
        // three lines, and the price follows as the fourth.
        var goods = _ProductDefs.FindAll(row => row.ProductId == product.Id)
            .ConvertAll(row => _ItemsService.GetItemDescriptor(row.ItemId, row.Count));
        // The first row stands for the whole product in the picture, so the order of the table
        // matters and at least one row must exist. Only the picture uses the resolved shard; the
        // lines keep the items as the table names them.
        ShowPicture(product.Id, _ShardsService.ResolveShard(goods[0]));
        _lines.Children =
        [
            .. goods.Select(item => LineOf(item).SceneObject),
            Line(new Icon("offer") { Colour = Hue.Fog }, "Menu/Store/Demo/Price", product.Price?.Text ?? ""),
        ];
    }

    protected override void OnUpdate()
    {
        // Goes through the button, so that the key takes the same way as a click.
        if (IsEnterPressed)
            _getButton.Click();
    }

    private static Plate LineOf(InventoryItemDescriptor item)
    {
        string icon = ItemKind.Of(item.ItemDef).Icon;
        // Items other than currency show their plain count, so 3 reads ×3.
        string amount = item.ItemDef.ItemType == ItemType.Currency ? item.Count.ToCleverSymbolString() : $"×{item.Count}";
        return Line(new Icon(icon) { Colour = Hue.Goods(icon) }, LocalizationKeys.GetItemNameKey(item.ItemDef), amount);
    }

    /// <summary>
    /// Shared by the goods and the price. The name takes the free width on a single line, which
    /// pushes the value to the far end.
    /// </summary>
    private static Plate Line(Icon icon, string nameKey, string value) => new(Hue.Iron)
    {
        Height = 72, Cut = 0, Flow = Flow.Row, Padding = (Space.Part, 0), Gap = Space.Part,
        Children = [icon, new Body(nameKey) { Grow = 1, Lines = 1 }, new Heading { Value = value }],
    };

    private void ShowPicture(string productId, InventoryItemDescriptor first)
    {
        bool isCurrency = first.ItemDef.ItemType == ItemType.Currency;
        // Currency takes its colours from the kind of goods, and other items take them from their
        // rarity.
        _ground.Colours = isCurrency ? MoorGround.ColoursOfGoods(MenuIcons.OfGoods(first.ItemDef.Id)) : Hue.Rarity(first.ItemDef.Rarity);
        // A picture of the product itself comes first, then a heap of its first item. Only if both
        // are null is the item preview switched on and set up, in the same element.
        _pack.Sprite = PackPictures.Of(productId) ?? PackPictures.HeapOf(first.ItemDef.Id);
        _item.IsActive = _pack.Sprite == null;
        if (_item.IsActive)
            _item.Setup(first);
    }
}
