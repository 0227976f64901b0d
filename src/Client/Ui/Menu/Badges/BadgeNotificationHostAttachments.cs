using Brakmoor.Client.Ui.Framework;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Puts a badge on an item host. Its path is the root plus the path of the item's data, if that has one.</summary>
public class BadgeNotificationHostAttachmentBase : InventoryItemHostAttachmentBase, IPathProvider
{
    private Action<string>? _OnBadgePathUpdated;
    private string _CurrentPath = "";

    public BadgeNotificationHostAttachmentBase(string root)
    {
        Inset = 0;
        Children = [new ConfigurableBadgeNotificationWidget(root, this)];
    }

    public event Action<string> OnBadgePathUpdated
    {
        add
        {
            _OnBadgePathUpdated += value;
            value(_CurrentPath);
        }
        remove => _OnBadgePathUpdated -= value;
    }

    public override bool Setup(InventoryItemWidgetData data)
    {
        SetPath((data as IPathSource)?.GetPath() ?? "");
        return true;
    }

    public override void SetOff() => SetPath("");

    public virtual void OnPathAcuired() { }

    private void SetPath(string path)
    {
        _CurrentPath = path;
        _OnBadgePathUpdated?.Invoke(path);
    }
}
