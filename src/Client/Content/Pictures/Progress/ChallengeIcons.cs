using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>A picture for each type of challenge, found by the type's name, and the picture of waymarks.</summary>
public static class ChallengeIcons
{
    public static readonly SpriteAtlas All = new(
    [
        Token("EndBattle", "chassis-medium", Hue.Mere),
        Token("CaptureControlPoint", "flag", Hue.Mere),
        Token("DriveTheDistance", "speed", Hue.Mere),
        Token("DestroyVehicle", "skull", Hue.Rust),
        Token("DestroyVehicleOneBattle", "skull", Hue.Rust, "clock"),
        Token("GetKillStreak", "skull", Hue.Rust, "upgrade"),
        Token("GetFirstBlood", "crosshair", Hue.Rust, "crown"),
        Token("DealDamage", "damage", Hue.Ember),
        Token("ReceiveShieldDamage", "shield", Hue.Heather),
        Token("UseAbility", "speed-boost", Hue.Heather),
        Token("UpgradeItem", "upgrade", Hue.Lichen),
        Token("TierUpItems", "star", Hue.Lichen, "upgrade"),
        Token("CompleteWorkshopBlueprints", "workshop", Hue.Lichen),
        Token("ReachLvl", "player", Hue.Lichen, "upgrade"),
        Token("EarnRating", "trophy", Hue.Gorse),
        Token("EarnCurrency", "soft", Hue.Brass, "plus"),
        Token("SpendCurrency", "soft", Hue.Brass, "minus"),
        Token("OpenChest", "chest", Hue.Brass),
        Token("ClaimDailyReward", "gift", Hue.Brass),
    ]);

    public static readonly Sprite Waymark = Sketch.Emblem("battle_pass_experience", s =>
    {
        using var _ = s.At(0, -4, 1, -6);
        s.Slab("M-11 -86H11V88H-11Z", new Colour(0xB87848), 8);
        s.Slab("M-56 -70H52L84 -42L52 -14H-56Z", Hue.Lichen, 9);
        s.Slab("M52 4H-48L-76 28L-48 52H52Z", Hue.Bone, 9);
    });

    private static Sprite Token(string type, string icon, Colour colour, string? mark = null) => Sketch.Emblem(type, s =>
    {
        const string hexagon = "M-8 -94Q0 -98 8 -94L76 -55Q84 -50 84 -42V32Q84 40 76 45L8 84Q0 88 -8 84"
            + "L-76 45Q-84 40 -84 32V-42Q-84 -50 -76 -55Z";
        s.Slab(hexagon, colour, 11);
        using (s.At(0, -1, .84f))
            s.Shade(hexagon, colour.Darker(.8f), colour.Darker(.52f));
        s.Icon(icon, 0, -8, 100, colour.Lighter(.3f), 7);
        if (mark == null)
            return;

        s.Disc(58, 54, 40, Hue.Ink);
        s.Disc(58, 54, 34, Hue.Bone);
        s.Icon(mark, 58, 54, 44, Hue.Ink);
    });
}
