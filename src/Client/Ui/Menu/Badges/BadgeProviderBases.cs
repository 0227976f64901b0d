using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A badge provider that follows signals while it is registered.</summary>
public abstract class SignalBadgeProvider(string path) : BadgeNotificationProvider
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;

    public override string Path => path;

    public override void OnUnregistered() => _SignalBus.UnSubscribeFromAll(this);

    public void Dismiss() => Show(false);

    protected void Show(bool isShown) => Value.Value = isShown ? 1 : 0;

    protected void On<TSignal>(Action<TSignal> handler) => _SignalBus.Subscribe(handler, this);

    /// <summary>Calls back each time the home screen has appeared.</summary>
    protected void OnHomeShown(Action handler) => On<PanelTransitionCompleteSignal>(signal =>
    {
        if (signal.Name == MenuPanelNames.Home)
            handler();
    });
}

/// <summary>The provider of one reward, challenge, offer, shard, slot or blueprint.</summary>
public abstract class DynamicNotificationProvider(string path) : SignalBadgeProvider(path);

/// <summary>Creates and removes the dynamic providers of one feature.</summary>
public abstract class NotificationProvidersConstructor
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly BadgeNotificationsService _BadgeNotificationsService = null!;

    public abstract void Initialize();

    public virtual void DeInitialize() => _SignalBus.UnSubscribeFromAll(this);

    protected void On<TSignal>(Action<TSignal> handler) => _SignalBus.Subscribe(handler, this);
}
