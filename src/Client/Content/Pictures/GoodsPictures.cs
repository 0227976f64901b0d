/*
 * Registers a preview for each item that has no model, under the path that belongs to its type and
 * id. AddTo hands the store functions instead of sprites, so PictureOf and the chests do their
 * work only when such a function is called. PictureOf turns an icon into a tilted plate; chests,
 * perks and a few others bring pictures from their own classes.
 */
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>The pictures of items that have no model. Most are their icons, extruded as thick coloured plates.</summary>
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
        (ItemType.Experience, ItemsConstants.Experience),
        (ItemType.Ticket, ItemsConstants.TicketId),
        (ItemType.Rating, ItemsConstants.LeagueRating),
        (ItemType.DeckSlot, ItemsConstants.DeckSlotItemId),
        (ItemType.WorkshopSlot, "workshop_slot"),
    ];

    [Catalogue]
    public static void AddTo(ResourceStore resources)
    {
        // The loop variables are new in each turn, so each function keeps its own type and id. The
        // ItemDef exists only to ask MenuIcons for an icon.
        foreach (var (type, id) in Goods)
            Add(type, id, () => PictureOf(id, MenuIcons.OfItem(new ItemDef { Id = id, ItemType = type })));
        foreach (string id in (string[])["chest_tin", "chest_crate", "chest_strongbox", "chest_mega"])
            Add(ItemType.Chest, id, () => ChestPictures.Of(id));
        foreach (var perk in PerkPictures.All.Sprites)
            Add(ItemType.Perk, perk.Name, () => perk);

        Add(ItemType.Currency, ItemsConstants.CurrencyHoliday, () => HolidayEmblems.Lantern);
        Add(ItemType.BattlePass, ItemsConstants.BattlePassId, () => PerkPictures.Pass);
        Add(ItemType.BattlePassExperience, "", () => ChallengeIcons.Waymark);

        // The exclamation mark checks nothing at run time: each pair registered here must have a
        // preview path.
        void Add(ItemType type, string id, Func<Sprite> picture) => resources.AddAsset(Path.FindItemPreview(type, id)!, picture);
    }

    private static Sprite PictureOf(string id, string icon) => Sketch.Picture(id, Size, Size, s =>
    {
        using var _ = s.At(Size / 2, Size / 2, degrees: Tilt);
        // Raised by half the thickness, 5 units, so that the plate and its edge are centred
        // together.
        s.Icon(icon, 0, -Thickness / 2, IconSize, Hue.Goods(icon), Thickness);
    });
}
