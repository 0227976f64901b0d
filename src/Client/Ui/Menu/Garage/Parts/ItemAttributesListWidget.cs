/*
 * Shows a list of icon, title and text entries side by side, with one private plate for each
 * entry. Setup may be called again with another list: it fills the plates through ShowEach and
 * then shares out the width anew.
 */
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>One attribute of an item.</summary>
/// <param name="Body">Already localized.</param>
public readonly record struct ItemAttributeDescriptor(string Icon, string TitleKey, string Body, bool BigText = false);

/// <summary>An item's attributes as a row of plates, of which the last is the widest.</summary>
public sealed class ItemAttributesListWidget : Row
{
    private readonly List<ItemAttributeWidget> _rows = [];

    public ItemAttributesListWidget()
    {
        Height = 152;
        Gap = Space.Part;
    }

    public void Setup(IReadOnlyList<ItemAttributeDescriptor> descriptors)
    {
        _rows.ShowEach(descriptors, () => SceneObject.AddChild(new ItemAttributeWidget()), (row, descriptor) => row.Setup(descriptor));
        // Three entries get the weights 2, 2 and 3. The weights are set on each call, since a
        // plate that was last in one list may stand in the middle of the next.
        foreach (var (index, row) in _rows.Index())
            row.Grow = index == descriptors.Count - 1 ? 3 : 2;
    }

    private sealed class ItemAttributeWidget : Plate
    {
        private readonly Icon _icon;
        private readonly Text _title, _body;

        public ItemAttributeWidget() : base(Hue.Slate) => Children =
        [
            _icon = new Icon(size: 56) { Left = 28, Colour = Hue.Brass },
            new Column { Left = 108, Right = 24, Children = [_title = new Note { Colour = Hue.Fog }, _body = new Body()] },
        ];

        public void Setup(ItemAttributeDescriptor descriptor)
        {
            _icon.Image = descriptor.Icon;
            // The title arrives as a key and is translated here, while the body is finished text
            // and is set as it is.
            _title.SetLocalized(descriptor.TitleKey);
            _body.Value = descriptor.Body;
            // Big text is for short values such as a range and gets a single line; ordinary text
            // may run over three.
            _body.Style = descriptor.BigText ? TextStyles.Heading : TextStyles.Body;
            _body.Lines = descriptor.BigText ? 1 : 3;
        }
    }
}
