/*
 * Parses icons.json on the first use of Sheet into an atlas of outline sprites, named by the JSON
 * keys.
 */
using System.Text.Json;

namespace Brakmoor.Client.Ui.Kit;

/// <summary>The sheet of icons: white outlines on a grid of 24 x 24, read when the first one is shown.</summary>
public static class Icons
{
    private const float Grid = 24;

    private static readonly Lazy<SpriteAtlas> Loaded = new(Load);

    public static SpriteAtlas Sheet => Loaded.Value;

    [Asset("Textures/Icons/Sheet")]
    private static SpriteAtlas Asset() => Sheet;

    private static SpriteAtlas Load()
    {
        try
        {
            using var sheet = JsonDocument.Parse(File.ReadAllBytes(System.IO.Path.Combine(Game.ContentFolder, "icons.json")));
            var icons = sheet.RootElement.EnumerateObject();
            // The query is lazy and reads from the document, so the atlas must enumerate it before
            // the document is disposed.
            return new SpriteAtlas(icons.Select(icon => Sprite.FromOutline(icon.Name, $"{icon.Value}", Grid)));
        }
        catch (Exception exception) when (exception is IOException or JsonException)
        {
            EngineLog.Error($"The icons cannot be read. {exception.Message}");
            // Lazy keeps this empty atlas too, so a failed read is not repeated.
            return new SpriteAtlas([]);
        }
    }
}
