using System.Globalization;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Resources that are named after the members of an enumeration.</summary>
public sealed class EnumCache<TKey, TValue>(string path) : ResourceCacheProvider<TKey, TValue>(path)
    where TKey : struct, Enum
    where TValue : class
{
    protected override TKey RestoreKey(string name, int index) => Enum.Parse<TKey>(name);
}

/// <summary>Sprites by their index in the folder.</summary>
public sealed class SpriteSheetCache(string path) : ResourceCacheProvider<int, Sprite>(path)
{
    public Sprite Get(Enum key) => Get(Convert.ToInt32(key, CultureInfo.InvariantCulture));

    protected override int RestoreKey(string name, int index) => index;
}
