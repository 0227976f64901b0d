/*
 * Shows one item large, with its name, an info icon and a row of tags, and opens the information
 * window on a click. Setup first resolves a shard descriptor to the item it belongs to, then takes
 * the colours, the picture, the name and the tags from that item. The owner can read Colours once
 * Setup has run, as the offer window does to tint the ground behind the hero.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.ItemWidget;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The first item of an offer, shown large and without a card. A click opens its information.</summary>
public sealed class OfferHero : Pressable
{
    private readonly ItemPreviewWidget _preview;
    private readonly LargeImage _heap;
    private readonly Text _name;
    private readonly Icon _info;
    private readonly Row _tags;

    public OfferHero(TextStyle style, float heapScale)
    {
        Flow = Flow.Column;
        Children =
        [
            new Element
            {
                Grow = 1,
                Children =
                [
                    // Rendered pictures have a margin of their own.
                    _preview = new ItemPreviewWidget { Inset = -Space.Part, ItemPrecookedPreview = { Inset = 72 } },
                    _heap = new LargeImage { Width = PackPictures.Size.X * heapScale, Height = PackPictures.Size.Y * heapScale },
                ],
            },
            new Row
            {
                Flow = Flow.CentredRow, Gap = 12,
                Children =
                [
                    _name = new Text(style) { Colour = Hue.Bone, ForceCase = CapsMode.Upper, Halo = Hue.Halo },
                    _info = new Icon("info", 28),
                ],
            },
            _tags = new Row { Flow = Flow.CentredRow, Gap = Space.Inner },
        ];
    }

    public (Colour Main, Colour Deep) Colours { get; private set; }

    public void Setup(InventoryItemDescriptor descriptor)
    {
        var services = ContainerHolder.Container;
        // A descriptor that comes back as something else is a shard. From here on the resolved
        // item gives the picture, name and rarity, while the descriptor keeps the number of shards
        // and goes to the information window.
        var item = services.Require<ShardsService>().ResolveShard(descriptor);
        bool isShard = item != descriptor;
        bool isCurrency = item.ItemDef.ItemType == ItemType.Currency;
        Colours = isCurrency ? MoorGround.ColoursOfGoods(MenuIcons.OfGoods(item.ItemDef.Id)) : ItemColours.Of(item.ItemDef);
        Clicked = () => services.Require<UIWindowsService>().OpenItemInfoWindow(descriptor, this);

        // The heap picture wins where the item id has one; a null sprite brings up the rendered
        // preview in its place.
        _heap.Sprite = PackPictures.HeapOf(item.ItemDef.Id);
        _preview.IsActive = _heap.Sprite == null;
        _preview.Setup(item);
        // Shards pass 1 so that their number stays out of the name: 30 shards show the plain item
        // name and a tag with 30.
        ShowName(LocalizationKeys.GetItemNameKey(item.ItemDef), isShard ? 1 : item.Count);

        var shards = new Tag(Colours.Main, icon: "shard") { IsActive = isShard };
        shards.Text.SetLocalized("Menu/Chests/Shards", descriptor.Count);
        // The shard tag sits in this row too, so a simple item type hides both tags.
        _tags.IsActive = !ItemWidgetConstructionService.IsSimpleType(item.ItemDef.ItemType);
        _tags.Children = [new Tag(Colours.Main, LocalizationKeys.GetItemRarity(item.ItemDef.Rarity)), shards];
    }

    protected override void OnStateChanged(ControlState state, bool isInstant) =>
        _info.Colour = state == ControlState.Highlighted ? Hue.Gorse : Hue.Bone.Fade(.7f);

    protected override void Draw(Pen pen) => pen.FocusRing(this, cut: 16);

    private void ShowName(string key, int count)
    {
        // A count of 1 or less gives the bare name.
        if (count > 1)
            _name.SetLocalized("{0} × {1}", count.ToCleverSymbolString(), new LocalizedString(key));
        else
            _name.SetLocalized(key);
    }
}
