using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Shards;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A thumbnail of one of a chest's finds. A shard shows the item that it assembles into.</summary>
public sealed class ChestRewardWidget : Graphic
{
    private const float LineHeight = 8;

    private readonly ItemPreviewWidget _Icon;
    private readonly Icon _ShardIcon;
    private (Colour Main, Colour Deep) _colours;

    public ChestRewardWidget()
    {
        Children =
        [
            _Icon = new ItemPreviewWidget { Inset = new Edges(0, 0, 0, LineHeight), ItemPrecookedPreview = { Inset = Space.Part } },
            _ShardIcon = new Icon("shard", 26) { Left = 6, Top = 6, Halo = Hue.Halo },
        ];
    }

    public void SetItem(InventoryItemDescriptor descriptor)
    {
        var item = ContainerHolder.Container.Require<ShardsService>().ResolveShard(descriptor);
        Restyle(ref _colours, ItemColours.Of(item.ItemDef));
        _Icon.Setup(item);
        _ShardIcon.IsActive = item != descriptor;
        _ShardIcon.Colour = _colours.Main;
    }

    protected override void Draw(Pen pen)
    {
        pen.ShadedPlate(pen.Area, _colours.Deep, Colour.Mix(_colours.Deep, Hue.Slate, .35f));
        pen.Plate(pen.Area, _colours.Main, part: pen.Area.BottomStrip(LineHeight));
    }
}
