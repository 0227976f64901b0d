using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;

namespace Brakmoor.Client.Content;

/// <summary>How the store's packs and the offers are presented. What they hold and cost is in the definitions.</summary>
internal static class StoreConfigs
{
    private static readonly Colour GorseLeaves = new(0x3F5A22);

    [Asset(Path.InappsConfigPath)]
    private static InappsProductsConfigProvider Packs() => new(new InappsProductsConfig(
    [
        Pack("hardpack_1", "hard"),
        Pack("hardpack_2", "hard", bonus: 10),
        Pack("hardpack_3", "hard", bonus: 20),
        Pack("hardpack_4", "hard", bonus: 30),
        Pack("hardpack_5", "hard", bonus: 40, lastPriceMultiplier: 1.4f),
        Pack("softpack_1", "soft"),
        Pack("softpack_2", "soft", bonus: 20),
        Pack("softpack_3", "soft", bonus: 40, lastPriceMultiplier: 1.4f),
        Pack("chestkeyspack_1", "key"),
        Pack("chestkeyspack_2", "key", bonus: 20),
        Pack("chestkeyspack_3", "key", bonus: 40),
    ]));

    [Asset(Path.OffersConfigPath)]
    private static OfferColorThemesProvider Themes() => new(
    [
        Theme("gorse", Hue.Gorse, GorseLeaves, OfferPatterns.Gorse),
        Theme("mere", Hue.Mere, Hue.MereDeep, OfferPatterns.Ripples),
        Theme("ember", Hue.Ember, Hue.EmberDeep, OfferPatterns.Flames),
        Theme("heather", Hue.Heather, Hue.HeatherDeep, OfferPatterns.Heather),
    ]);

    private static InappProductData Pack(string productId, string icon, int bonus = 0, float lastPriceMultiplier = 1) =>
        new(productId, bonus, lastPriceMultiplier, Icons.Sheet.Find(icon), PackPictures.Of(productId));

    private static OfferRarityThemeTuple Theme(string id, Colour main, Colour deep, Sprite pattern) => new(id, new OfferWidgetTheme(
        main, Colour.Mix(deep, Hue.Ink, .62f), Colour.Mix(main, Hue.Bone, .3f), deep, Colour.Mix(deep, main, .5f), pattern));
}
