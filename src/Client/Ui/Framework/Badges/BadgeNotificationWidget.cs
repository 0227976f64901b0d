namespace Brakmoor.Client.Ui.Framework;

/// <summary>Shows the count under a badge path. It covers its parent and lets the pointer through.</summary>
public abstract class BadgeNotificationWidget : Element
{
    /// <summary>The path of a widget that has none. No provider's path starts with it.</summary>
    public const string NullPath = "##UNSET##";

    protected BadgeNotificationWidget()
    {
        IsFree = true;
        Inset = 0;
    }

    public string Path { get; protected set; } = NullPath;

    public bool Initialized { get; private set; }

    /// <summary>The count that was last reported.</summary>
    public int Count { get; private set; }

    protected virtual bool InitializeOnAwake => true;

    private BadgeNotifications BadgeNotifications => field ??= ContainerHolder.Container.Require<BadgeNotifications>();

    /// <param name="initialUpdate">The widget has just been registered, so nothing is animated.</param>
    public void Refresh(int count, bool initialUpdate = false)
    {
        Count = count;
        UpdateVisual(count > 0, count, initialUpdate);
    }

    protected virtual void UpdateVisual(bool visible, int count, bool initialUpdate) => IsActive = visible;

    protected virtual void Initialize()
    {
        if (Initialized)
            return;

        Initialized = true;
        BadgeNotifications.RegisterWidget(this);
    }

    protected virtual void DeInitialize()
    {
        if (!Initialized)
            return;

        Initialized = false;
        BadgeNotifications.UnregisterWidget(this);
    }

    protected override void OnCreated()
    {
        if (InitializeOnAwake)
            Initialize();
    }

    protected override void OnDestroyed() => DeInitialize();
}
