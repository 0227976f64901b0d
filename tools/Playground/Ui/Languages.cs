/*
 * Chooses one of four languages for the sample screens and the game together. Use moves the choice
 * on, loads the sample texts and gives the screen a lookup that tries them first and the game's
 * localization second. The container must therefore hold an ILocalization before this component is
 * created.
 */
using System.Text.Json;
using Brakmoor.Client.Ui.Framework;
using EngineDI;

namespace Brakmoor.Playground.Ui;

/// <summary>The texts of the sample screens, in four languages.</summary>
internal sealed class Languages : Component
{
    private static readonly string[] Codes = ["en", "de", "ru", "ja"];

    private int _chosen;

    public static Dictionary<string, string> Read(string code)
    {
        using var file = typeof(Languages).Assembly.GetManifestResourceStream($"Texts.{code}.json") ?? Stream.Null;
        return JsonSerializer.Deserialize<Dictionary<string, string>>(file) ?? [];
    }

    public static void UseNext(World world) => world.Find<Languages>()?.Use(1);

    protected override void OnCreated() => Use(0);

    private void Use(int step)
    {
        // The remainder wraps the choice: after "ja" at index 3, (3 + 1) % 4 leads back to "en".
        _chosen = (_chosen + step) % Codes.Length;
        var samples = Read(Codes[_chosen]);
        var game = ContainerHolder.Container.Require<ILocalization>();
        game.CurrentLocale = game.Languages.First(locale => locale.StartsWith(Codes[_chosen], StringComparison.Ordinal));
        World.Screen.Language.Use(key => samples.GetValueOrDefault(key) ?? game.Get(key));
    }
}
