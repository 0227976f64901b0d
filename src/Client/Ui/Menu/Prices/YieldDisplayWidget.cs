/*
 * Shows one line for each currency in the goods passed to Setup. Setup groups the entries by item
 * id, turns each sum into an item descriptor and hands the descriptors to the lines, which fill in
 * picture, amount and name. It can be called again whenever the goods change.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>Currencies that the player will get, each with its picture, amount and name.</summary>
public sealed class YieldDisplayWidget : Row
{
    private const float PictureSize = 112;

    private readonly List<Line> _lines = [];

    public YieldDisplayWidget() => Gap = Space.Edge;

    /// <summary>Entries for the same currency are added up.</summary>
    public void Setup(IEnumerable<InventoryItemData> goods)
    {
        var items = ContainerHolder.Container.Require<ItemsService>();
        // Entries with a count of 0 keep their currency in the list: 0 and 30 of one id give a
        // single line of 30, and a lone 0 still gives a line.
        var sums = goods.GroupBy(item => item.ItemId, (id, lines) => items.GetItemDescriptor(id, lines.Sum(line => line.Count))).ToList();
        _lines.ShowEach(sums, () => SceneObject.AddChild(new Line()), (line, item) => line.Setup(item));
    }

    private sealed class Line : Row
    {
        private readonly ItemPreviewWidget _picture;
        private readonly Title _amount;
        private readonly Body _name;

        public Line()
        {
            Gap = Space.Part;
            Children =
            [
                _picture = new ItemPreviewWidget { Width = PictureSize, Height = PictureSize },
                new Column
                {
                    Flow = Flow.CentredColumn,
                    Children = [_amount = new Title { Height = 60 }, _name = new Body { Lines = 1, Colour = Hue.Fog }],
                },
            ];
        }

        public void Setup(InventoryItemDescriptor item)
        {
            _picture.Setup(item);
            // A count of 30 reads "+30"; 0 or less reads a dimmed "0" without the plus sign.
            _amount.Value = item.Count > 0 ? $"+{item.Count.ToSpacedString()}" : "0";
            _amount.Colour = item.Count > 0 ? Hue.Bone : Hue.Fog;
            _name.SetLocalized(LocalizationKeys.GetCountedItemNameKey(item.ItemDef, item.Count));
        }
    }
}
