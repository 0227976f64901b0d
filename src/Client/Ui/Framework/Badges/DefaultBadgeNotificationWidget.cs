namespace Brakmoor.Client.Ui.Framework;

/// <summary>A badge with a fixed path.</summary>
public sealed class DefaultBadgeNotificationWidget : AnimatedBadgeNotificationWidget
{
    public DefaultBadgeNotificationWidget(string path) => Path = path;
}
