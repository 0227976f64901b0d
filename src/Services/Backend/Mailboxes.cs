using System.Collections.Concurrent;
using S;

namespace Brakmoor.Services.Backend;

/// <summary>Mail is a JSON file in "mail/&lt;player id&gt;/". Its name up to the first dot is its type, as in "Gift.2.json".</summary>
internal sealed class Mailboxes(string dataFolder)
{
    private readonly ConcurrentDictionary<Guid, Delivery> _deliveries = [];

    /// <summary>Returns the player's mail in name order. It is deleted at the next call, if the player has received it by then.</summary>
    /// <param name="connectionId">A game uses a connection again only if it has read the previous response.</param>
    public ServerMessagesInbox Collect(Guid playerId, string connectionId)
    {
        if (_deliveries.TryRemove(playerId, out var previous) && previous.ConnectionId == connectionId)
            Array.ForEach(previous.Files, File.Delete);

        string folder = Path.Combine(dataFolder, "mail", playerId.ToString());
        string[] files = Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal)] : [];
        if (files.Length > 0)
            _deliveries[playerId] = new Delivery(connectionId, files);

        return new ServerMessagesInbox { Messages = [.. files.Select(Read)] };
    }

    private static ServerMessage Read(string file) =>
        new() { MessageType = Path.GetFileName(file).Split('.')[0], Data = File.ReadAllBytes(file) };

    private sealed record Delivery(string ConnectionId, string[] Files);
}
