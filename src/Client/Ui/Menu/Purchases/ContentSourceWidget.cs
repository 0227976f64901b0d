/*
 * Shows a source's icon and label, with a chevron if the source can be followed. Setup stores the
 * source and derives the disabled state from it; Draw turns that state into a flat plate in place
 * of the button, and a click follows the source stored last.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Names a way to obtain an item: a button if it leads somewhere, otherwise flat.</summary>
public sealed class ContentSourceWidget : Button
{
    private readonly Icon _sourceIcon, _chevron;
    private readonly Body _Label;
    private IContentSourceInfo? _CurrentSource;

    public ContentSourceWidget()
    {
        Height = 48;
        SceneObject.AddChild(new Row
        {
            IsFree = true, Inset = new Edges(Space.Part, 0, Space.Part, 2), Gap = 12,
            Children = [_sourceIcon = new Icon(size: 28), _Label = new Body { Grow = 1, Lines = 1 }, _chevron = new Icon("chevron", 24)],
        });
    }

    public void Setup(IContentSourceInfo info)
    {
        _CurrentSource = info;
        _Label.Value = info.LabelText;
        _sourceIcon.Image = info.Icon;
        _chevron.IsActive = info.CanFollow;
        IsDisabled = !_chevron.IsActive;
    }

    protected override void OnClicked()
    {
        // There is no source before Setup, and a click then reaches only the base class.
        _CurrentSource?.FollowSource();
        base.OnClicked();
    }

    protected override void Draw(Pen pen)
    {
        if (IsDisabled)
            pen.Plate(pen.Area, Hue.Peat);
        else
            base.Draw(pen);
    }
}
