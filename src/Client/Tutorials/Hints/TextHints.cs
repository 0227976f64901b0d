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
    ];

    [Catalogue]
    public static void AddTo(ResourceStore resources)
    {
        foreach (var (name, key, mood) in All)
            resources.AddAsset($"{TextHintConfig.Folder}/{name}", () => new TextHintConfig(new TextHint(key, mood)));
    }
}
