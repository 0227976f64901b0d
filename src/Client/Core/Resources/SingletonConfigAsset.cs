namespace Brakmoor.Client.Core;

/// <summary>A configuration that ships with the game.</summary>
public abstract class SingletonConfigAsset
{
    /// <summary>Runs once, right after it is loaded.</summary>
    public virtual void Initialize() { }
}

/// <summary>A singleton configuration: the asset "Config/" + the name of its class, loaded on first use.</summary>
public abstract class SingletonConfigAsset<T> : SingletonConfigAsset where T : SingletonConfigAsset<T>
{
    public static string Path => $"Config/{typeof(T).Name}";

    public static T Instance => OnlyInstance<T>.Value ?? Load();

    public static T Load()
    {
        var asset = ContainerHolder.World.Resources.Load<T>(Path) ?? throw new InvalidOperationException($"There is no asset \"{Path}\".");
        OnlyInstance<T>.Value = asset;
        asset.Initialize();
        return asset;
    }
}
