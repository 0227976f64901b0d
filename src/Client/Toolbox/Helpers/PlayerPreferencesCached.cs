namespace MorvelLib.Utils;

/// <summary>Integer preferences that are cached after the first read.</summary>
public static class PlayerPreferencesCached
{
    public static void SetInt(string key, int value)
    {
        ContainerHolder.StateOf<Cache>()[key] = value;
        ContainerHolder.World.Preferences.Set(key, value);
    }

    /// <summary>The default value of the first read is cached too.</summary>
    public static int GetInt(string key, int defaultValue = 0)
    {
        var cache = ContainerHolder.StateOf<Cache>();
        if (!cache.TryGetValue(key, out int value))
            cache[key] = value = ContainerHolder.World.Preferences.GetInt(key, defaultValue);

        return value;
    }

    private sealed class Cache : Dictionary<string, int>;
}
