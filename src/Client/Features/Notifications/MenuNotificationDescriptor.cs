namespace Brakmoor.Client.Features;

/// <summary>A short notice in the menu, already in the player's language.</summary>
public readonly record struct MenuNotificationDescriptor(
    string Message,
    MenuNotificationIconType IconType = MenuNotificationIconType.Success,
    MenuNotificationType NotificationType = MenuNotificationType.Default);

/// <summary>The mark in front of a notice.</summary>
public enum MenuNotificationIconType
{
    None = 0,
    Success = 1,
    Fail = 2,
}

/// <summary>The look of a notice.</summary>
public enum MenuNotificationType
{
    Default = 0,
}
