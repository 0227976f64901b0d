using MorvelLib.SaveSystem.SQLiteStorage;

namespace MorvelLib.SaveSystem;

/// <summary>Chooses the local storage of the run.</summary>
public static class StorageInitializer
{
    /// <summary>The first call opens and registers it. If that throws, the next call tries again.</summary>
    public static IStorage TryInitStorage()
    {
        Storage.TryRegisterDefaultSqLiteStorage();
        return ContainerHolder.Container.Require<IStorage>();
    }
}
