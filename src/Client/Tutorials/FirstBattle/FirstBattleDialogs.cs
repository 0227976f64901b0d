/*
 * Registers Morag's dialogs as assets: a name paired with one or more lines, each a text key and a
 * mood. The numbered names match the calls to Say in the three films, three in the first and two
 * in each of the others; the two constants name the dialogs that lessons start themselves.
 */
using Brakmoor.Client.Content;

namespace Brakmoor.Client.Tutorials;

/// <summary>What Morag says in the first battle.</summary>
internal static class FirstBattleDialogs
{
    public const string EnemyFound = "enemy_found_dialog", EnemyInTrap = "enemy_in_trap_dialog";

    [Catalogue]
    private static void AddTo(ResourceStore resources)
    {
        Add("scenario_1_dialog_1", ("Morning", Mood.Pleased));
        Add("scenario_1_dialog_2", ("Thieves", Mood.Stern));
        Add("scenario_1_dialog_3", ("HighRoad", Mood.Calm));
        Add(EnemyFound, ("Found", Mood.Stern));
        Add("scenario_2_dialog_1", ("Charge", Mood.Stern));
        Add("scenario_2_dialog_2", ("Tip", Mood.Calm));
        Add(EnemyInTrap, ("Powder", Mood.Pleased));
        Add("scenario_3_dialog_1", ("Luck", Mood.Pleased));
        Add("scenario_3_dialog_2", ("Cross", Mood.Stern), ("Yours", Mood.Calm));

        // The store gets a factory, so a dialog is built only when that factory is invoked.
        void Add(string name, params (string Key, Mood Mood)[] lines) => resources.AddAsset(
            $"{DialogConfig.Folder}/{name}",
            () => new DialogConfig([.. lines.Select(line => Statement(line.Key, line.Mood))]));
    }

    private static DialogStatement Statement(string key, Mood mood) =>
        new(DialogAvatarConfig.Morag, $"Tutorial/FirstBattle/Line/{key}", mood);
}
