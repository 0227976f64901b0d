using S;

namespace Brakmoor.Services.Backend;

/// <summary>Mail is a JSON file in "mail/&lt;player id&gt;/". Its name up to the first dot is its type, as in "Gift.2.json".</summary>
internal sealed class Mailboxes(string dataFolder)
{
    /// <summary>Returns the player's mail in name order, and deletes it.</summary>
    public ServerMessagesInbox Collect(Guid playerId)
    {
        string folder = Path.Combine(dataFolder, "mail", playerId.ToString());
        string[] files = Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal)] : [];
        var inbox = new ServerMessagesInbox { Messages = [.. files.Select(Read)] };
        foreach (string file in files)
            File.Delete(file);

        return inbox;
    }

    private static ServerMessage Read(string file) =>
        new() { MessageType = Path.GetFileName(file).Split('.')[0], Data = File.ReadAllBytes(file) };
}
