/*
 * Draws one find on a plate in its rarity's colours, with the item's picture above a coloured
 * line. SetItem resolves shards and stores the colours that Draw later reads. The foot height,
 * fixed in the constructor, also decides between the small and the large layout.
 */
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Shards;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One of a chest's finds as a picture on its rarity's colours. A shard shows the item that it assembles into.</summary>
public sealed class ChestRewardWidget : Graphic
{
    private const float LineHeight = 8;

    private readonly ItemPreviewWidget _Icon;
    private readonly Icon _ShardIcon;
    private readonly float _footHeight;
    private (Colour Main, Colour Deep) _colours;

    /// <param name="footHeight">A dark strip at the bottom, for a caption.</param>
    public ChestRewardWidget(float footHeight = 0)
    {
        bool isLarge = footHeight > 0;
        _footHeight = footHeight;
        Children =
        [
            _Icon = new ItemPreviewWidget
            {
                Inset = new Edges(0, 0, 0, Math.Max(footHeight, LineHeight)), ItemPrecookedPreview = { Inset = isLarge ? 56 : Space.Part },
            },
            _ShardIcon = new Icon("shard", isLarge ? 44 : 26) { Left = isLarge ? 14 : 6, Top = isLarge ? 14 : 6, Halo = Hue.Halo },
        ];
    }

    public void SetItem(InventoryItemDescriptor descriptor)
    {
        var item = ContainerHolder.Container.Require<ShardsService>().ResolveShard(descriptor);
        Restyle(ref _colours, ItemColours.Of(item.ItemDef));
        _Icon.Setup(item);
        // A resolved item that differs from the given one means that a shard came in, so the mark
        // appears.
        _ShardIcon.IsActive = item != descriptor;
        _ShardIcon.Colour = _colours.Main;
    }

    protected override void Draw(Pen pen)
    {
        pen.ShadedPlate(pen.Area, _colours.Deep, Colour.Mix(_colours.Deep, Hue.Slate, .35f));
        // Drawn before the coloured line, which therefore stays bright on top of the strip.
        // Without a foot the strip has no height.
        pen.Plate(pen.Area, Hue.Ink.Fade(.62f), part: pen.Area.BottomStrip(_footHeight));
        pen.Plate(pen.Area, _colours.Main, part: pen.Area.BottomStrip(LineHeight));
    }
}
