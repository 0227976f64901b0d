using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A window that sells packs of currency for real money. It stays open during a purchase.</summary>
public abstract class StoreWindowBase : WindowBase<bool>
{
    /// <summary>The window is centred in the area below this.</summary>
    private const float TopBarHeight = 80;

    [Dependency] protected readonly PurchaseService _PurchaseService = null!;
    [Dependency] protected readonly InappService _InappService = null!;
    [Dependency] protected readonly InappsProductsConfigProvider _InappsProductsConfigProvider = null!;
    [Dependency] protected readonly List<OfferDef> _OfferDefs = null!;

    private readonly Column _shelves;

    protected StoreWindowBase(string titleKey) => Content =
    [
        new Element
        {
            Inset = new Edges(0, TopBarHeight, 0, 0),
            Children =
            [
                new Panel
                {
                    Flow = Flow.Column, Padding = Space.Panel, Gap = 24,
                    Children =
                    [
                        new Row { Children = [new Heading(titleKey) { Grow = 1, Height = 48 }, CloseButton = new IconButton("close", 48)] },
                        _shelves = new Column { Gap = 24 },
                    ],
                },
            ],
        },
    ];

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride { get; } =
        [TopBarVisibleElementKey.Soft, TopBarVisibleElementKey.Hard, TopBarVisibleElementKey.Keys];

    /// <summary>The rows of cards, from the top down.</summary>
    protected IReadOnlyList<SceneObject> Shelves { init => _shelves.Children = value; }

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        ShowProducts();
        _InappService.InappsInitialized += ShowProducts;
    }

    protected abstract void ShowProducts();

    /// <summary>Returns the packs of a currency. Offers that begin with that currency are not packs.</summary>
    protected List<ProductDef> PacksOf(string currencyId) =>
        _PurchaseService.GetInapps(row => row.ItemId == currencyId && !_OfferDefs.Exists(offer => offer.ProductId == row.ProductId));

    protected override void OnWindowClose() => _InappService.InappsInitialized -= ShowProducts;
}
