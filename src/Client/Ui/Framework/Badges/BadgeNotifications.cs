namespace Brakmoor.Client.Ui.Framework;

/// <summary>Connects badge providers to widgets. A widget shows the sum of all providers whose path starts with its own.</summary>
public class BadgeNotifications
{
    private readonly List<BadgeNotificationWidget> _widgets = [];

    protected Dictionary<string, BadgeNotificationProvider> BadgeNotificationProviders { get; } = [];

    /// <exception cref="ArgumentException">Another provider has the same path.</exception>
    public void RegisterProvider(BadgeNotificationProvider provider)
    {
        BadgeNotificationProviders.Add(provider.Path, provider);
        provider.ReadonlyValue.OnChange += _ => OnProviderValueChanged(provider);
        provider.OnRegistered();
        provider.SetupInitialValue();
    }

    /// <summary>Does not refresh the widgets: set the provider's value to 0 first.</summary>
    public void UnregisterProvider(BadgeNotificationProvider provider)
    {
        BadgeNotificationProviders.Remove(provider.Path);
        provider.OnUnregistered();
    }

    public void RegisterWidget(BadgeNotificationWidget widget)
    {
        _widgets.Add(widget);
        widget.Refresh(GetNotificationsCountForWidget(widget), initialUpdate: true);
    }

    public void UnregisterWidget(BadgeNotificationWidget widget) => _widgets.Remove(widget);

    public void WidgetUpdated(BadgeNotificationWidget widget) => widget.Refresh(GetNotificationsCountForWidget(widget));

    public int GetNotificationsCountForWidget(BadgeNotificationWidget widget) => GetCount(widget.Path);

    public int GetCount(string path) =>
        BadgeNotificationProviders.Values.Where(provider => provider.ContainsPath(path)).Sum(provider => provider.ReadonlyValue.Value);

    private void OnProviderValueChanged(BadgeNotificationProvider updated)
    {
        foreach (var widget in _widgets.FindAll(widget => updated.ContainsPath(widget.Path)))
            WidgetUpdated(widget);
    }
}
