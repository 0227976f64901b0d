namespace Brakmoor.Client.Core;

/// <summary>The resources of one folder, each under a key.</summary>
public interface IResourceCacheProvider
{
    bool Loaded { get; }

    void Load();

    void Unload();

    IEnumerable<object> GetLoadedKeys();

    /// <summary>Sorted by key.</summary>
    IEnumerable<object> GetLoadedObjects();
}
