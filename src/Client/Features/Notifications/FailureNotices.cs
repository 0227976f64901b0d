namespace Brakmoor.Client.Features;

/// <summary>A shorthand for the most common notice.</summary>
public static class FailureNotices
{
    /// <summary>Tells the player in a notice why something was not done.</summary>
    /// <param name="message">Already localized.</param>
    public static void NotifyFailure(this SignalBus signalBus, string message) =>
        signalBus.FireSignal(new EnqueueNotificationSignal(new MenuNotificationDescriptor(message, MenuNotificationIconType.Fail)));
}
