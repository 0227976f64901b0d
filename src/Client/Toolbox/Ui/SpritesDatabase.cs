namespace MorvelLib.UI;

/// <summary>Finds a sprite by name: first in the atlases, then among loose sprites, where the letters' case may differ.</summary>
public sealed class SpritesDatabase(Sprite? defaultSprite = null, params SpriteAtlas[] atlases) : Component
{
    private Dictionary<string, Sprite>? _spritesDict;

    /// <summary>Indexed at the first look-up; later additions are not found.</summary>
    public List<Sprite> Sprites { get; init; } = [];

    /// <summary>Logs an unknown name and returns the default sprite for it.</summary>
    public Sprite? GetSprite(string name)
    {
        _spritesDict ??= IndexSprites();
        var sprite = atlases.Select(atlas => atlas.Find(name)).FirstOrDefault(found => found != null)
            ?? _spritesDict.GetValueOrDefault(name)
            ?? _spritesDict.GetValueOrDefault(name.ToLowerInvariant());
        if (sprite == null)
            EngineLog.Error($"Can't find sprite with name: '{name}'");

        return sprite ?? defaultSprite;
    }

    private Dictionary<string, Sprite> IndexSprites()
    {
        Dictionary<string, Sprite> index = [];
        foreach (var sprite in Sprites)
        {
            index[sprite.Name] = sprite;
            index[sprite.Name.ToLowerInvariant()] = sprite;
        }
        return index;
    }
}
