using Brakmoor.Testing;
using S;

namespace Brakmoor.Services.Tests.Backend;

public sealed class MailTests : BackendTest
{
    [Fact]
    public void Mail_is_sent_again_until_the_player_has_received_it()
    {
        string folder = Directory.CreateDirectory(Path.Combine(Services.Options.DataFolder, "mail", $"{Player.PlayerId}")).FullName;
        File.WriteAllText(Path.Combine(folder, "Gift.json"), "{}");

        // A client whose response was lost comes back on another connection.
        var again = NewClient();
        (again.AccountKey, again.PlayerId, again.SessionId) = (Player.AccountKey, Player.PlayerId, Player.SessionId);

        Assert.Equal([1, 1, 0], [CountMail(Player), CountMail(again), CountMail(again)]);
        Assert.Empty(Directory.GetFiles(folder));
    }

    private static int CountMail(BackendClient client) => client
        .Call<ServerMessagesInbox>(BackendMethods.GetServerInbox, new Request { GetServerMessagesInbox = new() }).Messages!.Count;
}
