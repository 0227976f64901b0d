/*
 * Joins the root to the relative path its provider reports and rebinds the badge whenever that
 * changes. A refresh with a count above 0 marks the badge as pending, and the first update in
 * which it is not culled reports it to the provider once.
 */
namespace Brakmoor.Client.Ui.Framework;

/// <summary>A badge whose path is a fixed root plus what its element reports. It tells the element once the player has seen it.</summary>
public sealed class ConfigurableBadgeNotificationWidget : DynamicBadgeNotificationWidget
{
    private readonly string _Root;
    private readonly IPathProvider _Provider;
    private readonly CullStateChecker _cullState = new();
    private bool _PendingView;

    public ConfigurableBadgeNotificationWidget(string root, IPathProvider provider)
    {
        _Root = root;
        _Provider = provider;
        SceneObject.AddChild(_cullState);
        // Subscribing calls SetBadgePath at once, so the root must already be set.
        provider.OnBadgePathUpdated += SetBadgePath;
    }

    public void SetBadgePath(string? relative)
    {
        // With the root "Shop", an empty path becomes "Shop/##UNSET##", which still registers but
        // matches no ordinary provider.
        string path = string.IsNullOrEmpty(relative) ? NullPath : relative;
        SetPath(_Root == "" ? path : $"{_Root}/{path}");
    }

    protected override void UpdateVisual(bool visible, int count, bool initialUpdate)
    {
        base.UpdateVisual(visible, count, initialUpdate);
        _PendingView = visible;
    }

    protected override void OnUpdate()
    {
        if (!_PendingView || _cullState.CullState)
            return;

        // Cleared before the call, so that a refresh caused by the provider can mark it again.
        _PendingView = false;
        _Provider.OnPathAcuired();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _Provider.OnBadgePathUpdated -= SetBadgePath;
    }
}
