/*
 * Ties admission to a purchase: the provider creates one info object on first request and hands
 * out the same one afterwards, and asking that object for admission is what attempts the purchase.
 */
using Common.Core.Features.Purchasing;

namespace Brakmoor.Client.Toolbox;

/// <summary>Admits the player by buying a product. If that fails, it opens another panel.</summary>
public sealed class PurchaseAdmissionValidationProvider(string productId, string fallbackPanelName) : AdmissionValidationProviderBase
{
    private PurchaseAdmission? _Info;

    public override IAdmissionValidationInfo GetInfo() => _Info ??= new PurchaseAdmission(productId, fallbackPanelName);

    private sealed class PurchaseAdmission : IAdmissionValidationInfo
    {
        [Dependency] private readonly PurchaseService _PurchaseService = null!;
        [Dependency] private readonly SignalBus _SignalBus = null!;

        private readonly string _ProductId, _PanelId;

        public PurchaseAdmission(string productId, string panelId)
        {
            _ProductId = productId;
            _PanelId = panelId;
            // Fills the two dependency fields above, which the calls in AdmissionGranted rely on.
            ContainerHolder.Inject(this);
        }

        /// <summary>
        /// More than a query: each call attempts a purchase, and a failed one also requests the
        /// fallback panel.
        /// </summary>
        public bool AdmissionGranted()
        {
            if (_PurchaseService.PurchaseProduct(_ProductId))
                return true;

            _SignalBus.FireSignal(new RequestChangePanelSignal(_PanelId));
            return false;
        }
    }
}
