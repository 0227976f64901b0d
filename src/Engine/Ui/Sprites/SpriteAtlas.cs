namespace Brakmoor.Engine.Ui;

/// <summary>A set of sprites, found by name. If a name occurs twice, the last one wins.</summary>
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
