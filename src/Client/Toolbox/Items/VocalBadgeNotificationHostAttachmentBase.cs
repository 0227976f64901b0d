using Brakmoor.Client.Ui.Framework;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A badge attachment that also tells the item's data when the badge has been seen.</summary>
public class VocalBadgeNotificationHostAttachmentBase(string root) : BadgeNotificationHostAttachmentBase(root)
{
    private IAttentivePathSource? _Attendent;

    public override bool Setup(InventoryItemWidgetData data)
    {
        _Attendent = data as IAttentivePathSource;
        return base.Setup(data);
    }

    public override void OnPathAcuired() => _Attendent?.BadgeDispalyed();
}
