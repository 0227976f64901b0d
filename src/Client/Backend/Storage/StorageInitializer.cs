using Brakmoor.Client.Backend;
using MorvelLib.ServerLogClient;

namespace MorvelLib.SaveSystem;

/// <summary>Opens the local storage of the run, and moves the save of an older version into it.</summary>
public static class StorageInitializer
{
    // The legacy files stay on disk. Without this they would come back whenever the database is lost.
    private const string MigratedKey = "LegacySaveMigrated";

    /// <summary>The first call opens and registers it. If that throws, the next call tries again.</summary>
    public static IStorage TryInitStorage()
    {
        var container = ContainerHolder.Container;
        if (container.IsRegistred<IStorage>())
            return container.Require<IStorage>();

        SQLiteStorage.Storage.TryRegisterDefaultSqLiteStorage();
        var storage = container.Require<IStorage>();
        if (ServicesConnection.CurrentSuffix == "")
            Migrate(storage);

        return storage;
    }

    private static void Migrate(IStorage storage)
    {
        var preferences = ContainerHolder.World.Preferences;
        if (FileSystemStorage.Storage.MakeDefaultStorage() is not { IsStorageEmpty: false } legacy || preferences.Has(MigratedKey))
            return;

        if (storage.IsStorageEmpty && legacy.UserProfile is { } state)
        {
            storage.SetString(PlayerPrefKeys.PlayerIdKey, legacy.GetString(PlayerPrefKeys.PlayerIdKey, ""));
            storage.RemoveAllCommands();
            new LocalSave(storage).Write(state, legacy.ReadAllCommandsFromDisk().DistinctBy(command => command.SerialNumber));
            ServerLog.LogInfo("SaveSystem", "Migration from FileSystemStorage to SQLiteStorage completed");
        }

        storage.SetAsideFile ??= legacy.SetAsideFile;
        preferences.Set(MigratedKey, 1);
        preferences.Save();
    }
}
