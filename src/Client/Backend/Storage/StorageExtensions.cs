namespace MorvelLib.SaveSystem;

/// <summary>The stored commands as a whole.</summary>
public static class StorageExtensions
{
    public static List<Command> GetAllCommands(this IStorage storage) =>
        storage.GetCommands(storage.FirstCommandSerial, storage.LastCommandSerial);

    public static void RemoveAllCommands(this IStorage storage) =>
        storage.RemoveCommandsRange(storage.FirstCommandSerial, storage.LastCommandSerial);
}
