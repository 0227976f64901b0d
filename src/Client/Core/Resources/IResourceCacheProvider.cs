namespace Brakmoor.Client.Core;

/// <summary>The resources of one folder, each under a key.</summary>
public interface IResourceCacheProvider
{
    bool Loaded { get; }

    void Load();

    void Unload();

    IEnumerable<object> GetLoadedKeys();

    /// <summary>In the order of the keys.</summary>
    IEnumerable<object> GetLoadedObjects();
}
