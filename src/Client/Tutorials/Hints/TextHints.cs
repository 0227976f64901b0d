/*
 * Adds one config factory per tutorial hint to the resource store, keyed by the hint folder and
 * the hint's name. The tutorial steps know a hint only by that name, while the table supplies the
 * localization key and the speaker's mood. A renamed row must therefore be renamed in the steps
 * that pass the name as well.
 */
using Brakmoor.Client.Content;

namespace Brakmoor.Client.Tutorials;

/// <summary>All hints, by name. Morag is calm when she explains, pleased at rewards and stern near enemies.</summary>
internal static class TextHints
{
    private static readonly (string Name, string Key, Mood Mood)[] All =
    [
        ("hard_tutorial_pull_the_joystick", "Tutorial/FirstBattle/Hint/Drive", Mood.Calm),
        ("hard_tutorial_route_the_joystick", "Tutorial/FirstBattle/Hint/Steer", Mood.Pleased),
        ("hard_tutorial_look_around", "Tutorial/FirstBattle/Hint/Look", Mood.Stern),
        ("hard_tutorial_look_TNT", "Tutorial/FirstBattle/Hint/Aim", Mood.Calm),
        ("hard_tutorial_destroy_TNT", "Tutorial/FirstBattle/Hint/Fire", Mood.Stern),
        ("hard_tutorial_destroy_last_enemy", "Tutorial/FirstBattle/Hint/LastEnemy", Mood.Stern),

        ("switch_to_second_slot", "Tutorial/Menu/Hint/NextSlot", Mood.Calm),
        ("press_unlock_button", "Tutorial/Menu/Hint/Unlock", Mood.Calm),
        ("purchase_second_vehicle", "Tutorial/Menu/Hint/Buy", Mood.Pleased),
        ("add_vehicle_to_slot", "Tutorial/Menu/Hint/Place", Mood.Calm),
        ("open_offers_screen", "Tutorial/Menu/Hint/Offers", Mood.Pleased),
        ("claim_daily_reward", "Tutorial/Menu/Hint/Ration", Mood.Pleased),
        ("go_to_battle", "Tutorial/Menu/Hint/Battle", Mood.Stern),

        ("bp_open_panel", "Tutorial/Pass/Hint/Open", Mood.Calm),
        ("bp_daily_quests", "Tutorial/Pass/Hint/Daily", Mood.Calm),
        ("bp_epic_quests", "Tutorial/Pass/Hint/Epic", Mood.Pleased),
        ("bp_first_reward", "Tutorial/Pass/Hint/Rewards", Mood.Pleased),
        ("bp_claim_reward", "Tutorial/Pass/Hint/Claim", Mood.Pleased),
        ("bp_lets_equip_ability", "Tutorial/Pass/Hint/Garage", Mood.Calm),
        ("bp_ability_equipment", "Tutorial/Pass/Hint/Slot", Mood.Calm),
        ("bp_click_on_ability", "Tutorial/Pass/Hint/Equip", Mood.Calm),
        ("bp_ability_equiped_lets_fight", "Tutorial/Pass/Hint/Fight", Mood.Stern),
    ];

    [Catalogue]
    public static void AddTo(ResourceStore resources)
    {
        // Each pass of the loop has its own name, key and mood, so every lambda keeps the values
        // of its own row and builds the config only when it is called. For example, "go_to_battle"
        // yields a config with the key "Tutorial/Menu/Hint/Battle" and the stern mood.
        foreach (var (name, key, mood) in All)
            resources.AddAsset($"{TextHintConfig.Folder}/{name}", () => new TextHintConfig(new TextHint(key, mood)));
    }
}
