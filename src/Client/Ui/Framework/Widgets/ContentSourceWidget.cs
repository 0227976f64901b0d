using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Names a way to obtain an item, and leads there. Without one it is not shown.</summary>
public sealed class ContentSourceWidget : Button
{
    private IContentSourceInfo? _CurrentSource;

    public void Setup(IContentSourceInfo? info)
    {
        _CurrentSource = info;
        Caption.Value = info?.LabelText ?? "";
        IsActive = info != null;
    }

    protected override void OnClicked()
    {
        _CurrentSource?.FollowSource();
        base.OnClicked();
    }
}
