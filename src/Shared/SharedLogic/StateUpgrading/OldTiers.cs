/*
 * Records the tier ranges from which StateUpgrader2Rebalance works out how far each owned item's
 * tier must move. There is one table per kind of item, keyed by the item id that owned items carry
 * in ItemId, not by the id of the owned copy. The upgrader subtracts Start from the StartTier of
 * the current definition and does not read Max. An id absent from its table gets no shift, so
 * renaming or dropping a key leaves owned items of that id at their old tier.
 */
namespace MorvelLib.SharedLogic.StateUpgrading;

/// <summary>The first and the last tier that each item had before version 2. Client and backend must agree on them for ever.</summary>
internal static class OldTiers
{
    /// <summary>
    /// For vehicle_highlander, (4, 5) means an old start tier of 4: if its definition now starts at
    /// 3, the shift is -1 and an owned one at tier 5 moves to 4.
    /// </summary>
    public static readonly Dictionary<string, (int Start, int Max)> Chassis = new()
    {
        ["vehicle_cobra"] = (2, 2),
        ["vehicle_buffalo"] = (2, 2),
        ["vehicle_splitter"] = (2, 3),
        ["vehicle_mongoose"] = (1, 1),
        ["vehicle_aggressor"] = (2, 3),
        ["vehicle_defender"] = (2, 3),
        ["vehicle_highlander"] = (4, 5),
        ["vehicle_interceptor"] = (3, 4),
        ["vehicle_journey"] = (2, 3),
        ["vehicle_sunrise_rs"] = (2, 2),
        ["vehicle_outlaw"] = (3, 4),
        ["vehicle_predator"] = (4, 6),
        ["vehicle_commodore"] = (4, 6),
        ["vehicle_magnum"] = (3, 4),
        ["vehicle_coyote"] = (4, 5),
        ["vehicle_enterprise"] = (5, 7),
        ["vehicle_invader"] = (5, 7),
        ["vehicle_reaper"] = (5, 7),
    };

    /// <summary>
    /// Keys must match exactly, including punctuation as in weapon_lgb-x, because the default
    /// string comparison is ordinal and case-sensitive.
    /// </summary>
    public static readonly Dictionary<string, (int Start, int Max)> Weapons = new()
    {
        ["weapon_hammer"] = (1, 1),
        ["weapon_vector"] = (1, 1),
        ["weapon_antler"] = (2, 2),
        ["weapon_punisher"] = (2, 2),
        ["weapon_eagle"] = (2, 2),
        ["weapon_kain"] = (2, 2),
        ["weapon_typhoon"] = (2, 2),
        ["weapon_dagger"] = (2, 2),
        ["weapon_dart"] = (2, 2),
        ["weapon_executioner"] = (2, 2),
        ["weapon_nocturne"] = (2, 2),
        ["weapon_cyclone"] = (2, 3),
        ["weapon_tomahawk"] = (2, 3),
        ["weapon_robber"] = (2, 3),
        ["weapon_vulture"] = (2, 3),
        ["weapon_lgb-x"] = (2, 3),
        ["weapon_claw"] = (2, 3),
        ["weapon_blizzard"] = (2, 3),
        ["weapon_equalizer"] = (3, 4),
        ["weapon_whirlwind"] = (3, 4),
        ["weapon_eraser"] = (3, 4),
        ["weapon_phoenix"] = (3, 4),
        ["weapon_hailstorm"] = (3, 4),
        ["weapon_avenger"] = (3, 4),
        ["weapon_widow"] = (4, 5),
        ["weapon_tornado"] = (4, 5),
        ["weapon_hurricane"] = (4, 6),
        ["weapon_earthquake"] = (4, 6),
        ["weapon_lash"] = (4, 6),
        ["weapon_thunder"] = (4, 5),
        ["weapon_banshee"] = (4, 5),
    };

    /// <summary>
    /// Where both numbers are equal, as for suspension_4x4_granny, the item had a single tier.
    /// </summary>
    public static readonly Dictionary<string, (int Start, int Max)> Suspensions = new()
    {
        ["suspension_4x4_buggy"] = (2, 3),
        ["suspension_4x4_granny"] = (1, 1),
        ["suspension_4x4_hillwalker"] = (2, 2),
        ["suspension_4x4_jdm"] = (2, 3),
        ["suspension_4x4_muscle"] = (3, 4),
        ["suspension_4x4_retro"] = (3, 4),
        ["suspension_4x4_rusty"] = (1, 1),
        ["suspension_4x4_sprinter"] = (4, 5),
        ["suspension_4x4_star"] = (2, 2),
        ["suspension_6x6_outlander"] = (2, 3),
        ["suspension_6x6_warrior"] = (3, 4),
        ["suspension_legs_spider"] = (3, 4),
        ["suspension_tank_recruit"] = (3, 4),
    };

    /// <summary>
    /// The indexer syntax lets a repeated key silently replace the earlier entry instead of
    /// throwing, here and in the tables above.
    /// </summary>
    public static readonly Dictionary<string, (int Start, int Max)> Abilities = new()
    {
        ["ability_shield"] = (2, 2),
        ["ability_invisibility"] = (2, 3),
        ["ability_speed_boost"] = (1, 1),
    };
}
