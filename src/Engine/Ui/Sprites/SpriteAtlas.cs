namespace Brakmoor.Engine.Ui;

/// <summary>Sprites that belong together, found by name. Of two with the same name the later one holds.</summary>
public sealed class SpriteAtlas
{
    private readonly OrderedDictionary<string, Sprite> _sprites = [];

    public SpriteAtlas(IEnumerable<Sprite> sprites)
    {
        foreach (var sprite in sprites)
            _sprites[sprite.Name] = sprite;
    }

    public IReadOnlyList<Sprite> Sprites => _sprites.Values;

    public Sprite? Find(string name) => _sprites.GetValueOrDefault(name);
}
