/*
 * Runs the second phase of start-up for the integrations: Load gives each one its test group,
 * injects it again so that its optional dependencies can be filled, and tells it so, in that
 * order. From then on purchases are forwarded to them, until Unload.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using Common.Core.Features.Purchasing;

namespace Brakmoor.Client.Analytics;

/// <summary>Hands the integrations what is known only late in start-up: the A/B group, the game's services, and purchases.</summary>
public sealed class AnalyticsService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly ABTestService _ABTestService = null!;
    [Dependency] private readonly PurchaseService _PurchaseService = null!;
    [Dependency] private readonly GameAnalyticsIntegrationService _GameAnalyticsIntegrationService = null!;
    [Dependency] private readonly FlurryIntegrationService _FlurryIntegrationService = null!;
    [Dependency] private readonly FirebaseAnalyticsIntegrationService _FirebaseAnalyticsIntegrationService = null!;

    private List<AnalyticsIntegrationService> _Integrations = [];

    public bool InTestGroup => _ABTestService.IsInExperimentGroup;

    public void Load()
    {
        _Integrations = [_GameAnalyticsIntegrationService, _FlurryIntegrationService, _FirebaseAnalyticsIntegrationService];
        foreach (var integration in _Integrations)
        {
            // Guard logs an exception from an integration's callback and goes on, so that one
            // failing callback does not keep the others from being set up.
            integration.Guard(integration.SetABGroup, InTestGroup);
            ContainerHolder.Inject(integration);
            integration.Guard(integration.SharedLogicDependenciesInjected);
        }

        // Subscribed last, so that no purchase reaches an integration before its second injection.
        _PurchaseService.OnIAPSuccess += IAPEvent;
    }

    public void Unload() => _PurchaseService.OnIAPSuccess -= IAPEvent;

    private void IAPEvent(PurchaseInfo purchaseInfo)
    {
        EngineLog.Info("log purchase to analytics " + purchaseInfo.ProductId);
        foreach (var integration in _Integrations)
            integration.Guard(integration.IAPEvent, purchaseInfo);
    }
}
