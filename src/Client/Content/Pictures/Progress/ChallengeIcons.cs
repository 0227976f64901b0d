/*
 * Draws a token for each type of challenge from one table, which serves both the atlas and
 * ColourOf. A token is a hexagonal plate with an icon and, where the table gives one, a small
 * badge. The waymark is drawn separately, as a signpost.
 */
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>A picture for each type of challenge, found by the type's name, and the picture of waymarks.</summary>
public static class ChallengeIcons
{
    /// <summary>
    /// Must stay above All, which reads it during static initialisation. The names are compared as
    /// text with those of ChallengeType, so renaming a type there breaks the match without a
    /// compile error.
    /// </summary>
    private static readonly (string Name, string Icon, Colour Colour, string? Mark)[] Tokens =
    [
        ("EndBattle", "chassis-medium", Hue.Mere, null),
        ("CaptureControlPoint", "flag", Hue.Mere, null),
        ("DriveTheDistance", "speed", Hue.Mere, null),
        ("DestroyVehicle", "skull", Hue.Rust, null),
        ("DestroyVehicleOneBattle", "skull", Hue.Rust, "clock"),
        ("GetKillStreak", "skull", Hue.Rust, "upgrade"),
        ("GetFirstBlood", "crosshair", Hue.Rust, "crown"),
        ("DealDamage", "damage", Hue.Ember, null),
        ("ReceiveShieldDamage", "shield", Hue.Heather, null),
        ("UseAbility", "speed-boost", Hue.Heather, null),
        ("UpgradeItem", "upgrade", Hue.Lichen, null),
        ("TierUpItems", "star", Hue.Lichen, "upgrade"),
        ("CompleteWorkshopBlueprints", "workshop", Hue.Lichen, null),
        ("ReachLvl", "player", Hue.Lichen, "upgrade"),
        ("EarnRating", "trophy", Hue.Gorse, null),
        ("EarnCurrency", "soft", Hue.Brass, "plus"),
        ("SpendCurrency", "soft", Hue.Brass, "minus"),
        ("OpenChest", "chest", Hue.Brass, null),
        ("ClaimDailyReward", "gift", Hue.Brass, null),
        ("EarnKeys", "key", Hue.Brass, "plus"),
    ];

    public static readonly SpriteAtlas All = new([.. Tokens.Select(token => Token(token.Name, token.Icon, token.Colour, token.Mark))]);

    public static readonly Sprite Waymark = Sketch.Emblem("battle_pass_experience", s =>
    {
        using var _ = s.At(0, -4, 1, -6);
        // The post goes first so that the two boards, which point in opposite directions, cover
        // it.
        s.Slab("M-11 -86H11V88H-11Z", new Colour(0xB87848), 8);
        s.Slab("M-56 -70H52L84 -42L52 -14H-56Z", Hue.Lichen, 9);
        s.Slab("M52 4H-48L-76 28L-48 52H52Z", Hue.Bone, 9);
    });

    /// <summary>
    /// A type without a row gets brass instead of an exception.
    /// </summary>
    public static Colour ColourOf(ChallengeType type) =>
        Tokens.Where(token => token.Name == type.ToString()).Select(token => token.Colour).FirstOrDefault(Hue.Brass);

    private static Sprite Token(string type, string icon, Colour colour, string? mark) => Sketch.Emblem(type, s =>
    {
        const string hexagon = "M-8 -94Q0 -98 8 -94L76 -55Q84 -50 84 -42V32Q84 40 76 45L8 84Q0 88 -8 84"
            + "L-76 45Q-84 40 -84 32V-42Q-84 -50 -76 -55Z";
        s.Slab(hexagon, colour, 11);
        // The same outline at .84 makes a dark field and leaves a coloured rim, about 13 wide at
        // the sides.
        using (s.At(0, -1, .84f))
            s.Shade(hexagon, colour.Darker(.8f), colour.Darker(.52f));
        s.Icon(icon, 0, -8, 100, colour.Lighter(.3f), 7);
        // Plate and icon are complete by now; a token without a mark ends here.
        if (mark == null)
            return;

        // The dark disc is 6 wider than the pale one all round and sets the badge off from the
        // plate and icon under it.
        s.Disc(58, 54, 40, Hue.Ink);
        s.Disc(58, 54, 34, Hue.Bone);
        s.Icon(mark, 58, 54, 44, Hue.Ink);
    });
}
