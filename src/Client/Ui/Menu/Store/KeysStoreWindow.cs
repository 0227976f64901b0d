using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Sells packs of keys.</summary>
[Window("KeysStoreWindow")]
public sealed class KeysStoreWindow : StoreWindowBase
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;

    private readonly KeysProductWidget[] _KeysWidgets = [new(Role.Plain), new(Role.Plain), new(Role.Main)];

    [Template("Prefabs/UI/Windows/KeysStoreWindow")]
    public KeysStoreWindow() : base("Currency/currency_keys") =>
        Shelves = [new Row { Gap = Space.Part, Children = [.. _KeysWidgets.Select(card => card.SceneObject)] }];

    protected override void ShowProducts()
    {
        var products = PacksOf(ItemsConstants.CurrencyKeys);
        foreach (var (index, card) in _KeysWidgets.Index())
        {
            card.IsActive = index < products.Count;
            if (card.IsActive)
                Show(card, products[index]);
        }
    }

    private void Show(KeysProductWidget card, ProductDef product)
    {
        string id = product.ProductId;
        card.Setup(
            _ResourceLoaderService.LoadResource<Sprite>(Path.FindKeysInAppIcon(id)), product, _InappService.GetTextPrice(id),
            _InappsProductsConfigProvider.InappsProductsConfig.Find(id),
            () => _PurchaseService.PurchaseInappProduct(id, CartType.KeyShop, null));
    }
}
