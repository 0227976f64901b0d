using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>The large pictures of currencies, experience and tickets: their icons, extruded as thick coloured plates.</summary>
public static class GoodsPictures
{
    private const float Size = 128, IconSize = 104, Thickness = 10, Tilt = -8;

    private static readonly (ItemType Type, string Id)[] Goods =
    [
        (ItemType.Currency, ItemsConstants.CurrencySoft),
        (ItemType.Currency, ItemsConstants.CurrencyHard),
        (ItemType.Currency, ItemsConstants.CurrencyKeys),
        (ItemType.Currency, ItemsConstants.CurrencyMegaKeys),
        (ItemType.Currency, ItemsConstants.CurrencyGears),
        (ItemType.Currency, ItemsConstants.CurrencyHoliday),
        (ItemType.Experience, ItemsConstants.Experience),
        (ItemType.Ticket, ItemsConstants.TicketId),
    ];

    [Catalogue]
    public static void AddTo(ResourceStore resources)
    {
        foreach (var (type, id) in Goods)
        {
            if (Path.FindItemPreview(type, id) is { } path)
                resources.AddAsset(path, () => PictureOf(id));
        }
    }

    private static Sprite PictureOf(string id) => Sketch.Picture(id, Size, Size, s =>
    {
        string icon = MenuIcons.OfGoods(id);
        using var _ = s.At(Size / 2, Size / 2, degrees: Tilt);
        s.Icon(icon, 0, -Thickness / 2, IconSize, Hue.Goods(icon), Thickness);
    });
}
