using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A button that names a way to obtain an item and leads there. Hidden if there is no source.</summary>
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
