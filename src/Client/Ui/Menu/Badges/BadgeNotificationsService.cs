/*
 * Starts and stops the badges of the menu. Load registers the fixed providers, then starts the
 * constructors, which add and remove dynamic providers through this service as their features
 * change. Unload takes down the providers first and the constructors' subscriptions after them.
 * The registry is keyed by path, so one path has one provider at a time.
 */
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The menu's badge registry. Its providers live for one visit of the menu; nothing about badges is saved.</summary>
public sealed class BadgeNotificationsService : BadgeNotifications, ILoadableService, IUnloadableService
{
    private readonly NotificationProvidersConstructor[] _NotificationProvidersConstructors =
    [
        new ShardCompletionNotificationProviderConstructor(),
        new WorkshopSlotNotificationProviderConstructor(),
        new MergeAvailableNotificationProviderConstructor(),
        new BattlePassChallengeNotificationsProviderConstructor(),
        new BattlePassRewardNotificationsProviderConstructor(),
        new OfferNotificationsProviderConstructor(),
    ];

    public void Load()
    {
        Register(new BattlePassChallengeProvider());
        Register(new BattlePassDailyChallengeRefreshNotificationProvider());
        Register(new BattlePassEpicChallengeRefreshNotificationProvider());
        Register(new ChestAvailabilityNotificationProvider());
        Register(new DailyBonusAvailableNotificationProvider());
        foreach (var constructor in _NotificationProvidersConstructors)
        {
            // Must come before Initialize, which uses the injected signal bus and services and may
            // register providers at once.
            ContainerHolder.Inject(constructor);
            constructor.Initialize();
        }
    }

    public void Unload()
    {
        // Loops over a copy, because unregistering changes the registry.
        foreach (var provider in BadgeNotificationProviders.Values.ToList())
            UnregisterProvider(provider);
        foreach (var constructor in _NotificationProvidersConstructors)
            constructor.DeInitialize();
    }

    /// <summary>Does nothing if the provider's path is taken.</summary>
    public void RegisterDynamicProvider(DynamicNotificationProvider provider)
    {
        if (!BadgeNotificationProviders.ContainsKey(provider.Path))
            Register(provider);
    }

    /// <summary>Clears the provider's count first, so that no badge keeps showing it.</summary>
    public void UnregisterDynamicProvider(DynamicNotificationProvider provider)
    {
        provider.Dismiss();
        // Compares the object and not just the path: a provider that was turned away because its
        // path was taken must not remove the one that holds it.
        if (BadgeNotificationProviders.GetValueOrDefault(provider.Path) == provider)
            UnregisterProvider(provider);
    }

    private void Register(BadgeNotificationProvider provider)
    {
        // Injection comes first because OnRegistered and SetupInitialValue rely on injected
        // services.
        ContainerHolder.Inject(provider);
        RegisterProvider(provider);
    }
}
