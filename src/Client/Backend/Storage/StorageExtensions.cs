namespace MorvelLib.SaveSystem;

/// <summary>Operations on all stored commands.</summary>
public static class StorageExtensions
{
    public static List<Command> GetAllCommands(this IStorage storage) =>
        storage.GetCommands(storage.FirstCommandSerial, storage.LastCommandSerial);

    public static void RemoveAllCommands(this IStorage storage) =>
        storage.RemoveCommandsRange(storage.FirstCommandSerial, storage.LastCommandSerial);
}
