namespace Brakmoor.Client.Ui.Framework;

/// <summary>Resources by their names.</summary>
public class NameResourceCache<TValue>(string path) : ResourceCacheProvider<string, TValue>(path) where TValue : class
{
    protected override string RestoreKey(string name, int index) => name;
}

/// <summary>Resources by name, with "Default" as the fallback for missing ones.</summary>
public sealed class FallbackNameResourceCache<TValue>(string path) : NameResourceCache<TValue>(path) where TValue : class
{
    public override TValue? GetValue(string key) => base.GetValue(key).IfAlive() ?? base.GetValue("Default");
}

/// <summary>The sprites of all atlases in a folder, by name. If a name occurs twice, the last one wins.</summary>
public sealed class SpriteAtlasCache(string path) : NameResourceCache<Sprite>(path)
{
    protected override IEnumerable<(string Name, Sprite Value)> ReadFolder(ResourceStore resources) =>
        resources.LoadAll<SpriteAtlas>(Path).SelectMany(atlas => atlas.Sprites).Select(sprite => (sprite.Name, sprite));

    protected override void Store(string key, Sprite value) => _Cache[key] = value;
}
