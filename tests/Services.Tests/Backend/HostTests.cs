using System.Net;
using System.Net.Sockets;
using Brakmoor.Services.Hosting;
using Brakmoor.Testing;
using S;
using SQLite;

namespace Brakmoor.Services.Tests.Backend;

public sealed class HostTests : BackendTest
{
    protected override int ExpectedErrors => 1;

    private string DatabasePath => Path.Combine(Services.Options.DataFolder, "backend.sqlite");

    [Fact]
    public void Services_that_run_alone_keep_their_certificate()
    {
        Services.Options = Services.Options with { IsStandalone = true };
        var first = Services.Start().Address;

        Assert.Equal(first, Services.Start().Address);
        Assert.Matches("^https://127.0.0.1:[0-9]+#[0-9a-f]{64}$", first.ToString());
    }

    [Fact]
    public void A_port_that_is_taken_is_named()
    {
        using var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();
        int port = ((IPEndPoint)other.LocalEndpoint).Port;
        Services.Options = Services.Options with { IsStandalone = true, MatchmakerPort = port };

        Assert.Contains($"TCP port {port}", Assert.Throws<IOException>(Services.Start).Message);
    }

    [Fact]
    public void A_second_copy_of_the_services_is_kept_out_of_the_folder()
    {
        var second = Services.Options with { HttpPort = 0 };

        Assert.Contains("already use the folder", Assert.Throws<IOException>(() => ServicesHost.Start(second)).Message);
        Assert.Equal(ResponseCode.OK, Validate(Player));
    }

    [Theory, InlineData("backend.json"), InlineData("certificate.pfx")]
    public void Services_that_run_alone_refuse_to_start_with_a_broken_file_and_name_it(string file)
    {
        Services.Stop();
        File.WriteAllText(Path.Combine(Services.Options.DataFolder, file), "");
        Services.Options = Services.Options with { IsStandalone = true };

        Assert.Contains(file, Assert.Throws<InvalidDataException>(Services.Start).Message);
    }

    [Fact]
    public void The_log_tells_the_owner_who_a_player_is_and_why_a_game_was_refused()
    {
        Player.Run(new AccountInfoModule_SetUsername { username = "Marigold", userAction = true });
        Player.SendBatch();
        Services.WriteSettings($$"""{ "Bans": [{ "PlayerId": "{{Player.PlayerId}}", "Reason": "Rammed the server." }] }""");
        Player.LogIn();

        Assert.Contains(Services.Lines, line => line.Contains($"{Player.PlayerId}") && line.Contains("Marigold"));
        Assert.Contains(Services.Lines, line => line.Contains($"{Player.PlayerId}") && line.Contains("BANNED: Rammed the server."));
    }

    [Fact]
    public void Of_what_one_address_causes_for_one_reason_a_line_a_minute_is_logged()
    {
        Player.RulesChecksum++;
        for (int minute = 1; minute <= 2; minute++)
        {
            for (int attempt = 0; attempt < 5; attempt++)
            {
                Player.PlayerId = Guid.NewGuid();
                Player.LogIn();
            }

            Assert.Equal(minute, Services.Lines.Count(line => line.Contains($"{ResponseCode.WRONG_CLIENT_VERSION}")));
            Time.Advance(60_000);
        }

        Player.AccountKey = null;
        Player.LogIn();
        Assert.Contains($"{ResponseCode.INCOMPLETE_REQUEST}", Services.Lines.Last());
    }

    [Theory]
    [InlineData("\"friend.example\" is not an IP address", "--bind", "friend.example")]
    [InlineData("--data needs a value", "--bind", "127.0.0.1", "--data")]
    [InlineData("no option \"--port\"", "--port", "8500")]
    public void A_wrong_option_is_refused_with_the_reason(string reason, params string[] arguments) =>
        Assert.Contains(reason, Assert.Throws<FormatException>(() => CommandLine.Parse(arguments)).Message);

    [Fact]
    public void Other_users_of_the_machine_can_read_none_of_the_services_files()
    {
        // Windows keeps other users out of the whole folder.
        if (OperatingSystem.IsWindows())
            return;

        Player.Post("log/WriteLog.ashx", [1]);
        Services.Stop();
        File.SetUnixFileMode(DatabasePath, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.OtherRead);
        Services.Options = Services.Options with { IsStandalone = true };
        Services.Start();

        string[] files = Directory.GetFiles(Services.Options.DataFolder);
        Assert.True(files.Length >= 4);
        foreach (string file in files)
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public void Services_that_run_alone_refuse_a_damaged_database_and_leave_it_alone()
    {
        Services.Stop();
        byte[] half = File.ReadAllBytes(DatabasePath)[..10_000];
        File.WriteAllBytes(DatabasePath, half);
        Services.Options = Services.Options with { IsStandalone = true };

        Assert.Throws<InvalidDataException>(Services.Start);
        Assert.Equal(half, File.ReadAllBytes(DatabasePath));
    }

    [Fact]
    public void Services_that_run_alone_put_no_new_player_in_the_place_of_a_damaged_profile()
    {
        using var other = new SQLiteConnection(DatabasePath);
        other.Execute("update Players set Checksum = Checksum + 1");
        Services.Options = Services.Options with { IsStandalone = true };
        Services.Start();

        using var client = new BackendClient(Services.Address) { AccountKey = Player.AccountKey };
        var login = client.Post($"api/{BackendMethods.Init}", BackendClient.Sign(client.Pack(new Request { InitRequest = new() })));
        Assert.Equal(HttpStatusCode.ServiceUnavailable, login.Status);
        Assert.Equal(Player.PlayerId, other.ExecuteScalar<Guid>("select Id from Players"));
        Assert.Contains("checksum", Assert.Single(Services.Errors));
    }

    [Fact]
    public void A_batch_that_cannot_be_written_gets_503_and_is_accepted_later()
    {
        using var other = new SQLiteConnection(DatabasePath);
        other.Execute("create table Debts (Id integer primary key, Creditor integer references Debts deferrable initially deferred)");

        // Like a full disk, this fails the commit and not the statement.
        other.Execute("create trigger Full before insert on Players begin insert into Debts (Creditor) values (0); end");
        Player.Run(new AccountInfoModule_NewSessionStarted());
        Assert.Equal(HttpStatusCode.ServiceUnavailable, Player.Post("api/ProcessCommandsBatchRequest", Player.PackBatch()).Status);

        other.Execute("drop trigger Full");
        Assert.Equal(ResponseCode.OK, Player.SendBatch());
    }

    [Fact]
    public void A_broken_edit_of_the_settings_keeps_the_previous_ones()
    {
        Services.WriteSettings($$"""{ "Bans": [{ "PlayerId": "{{Player.PlayerId}}" }] }""");
        Assert.Equal(ResponseCode.BANNED, Validate(Player));

        Services.WriteSettings("""{ "Bans": [""");
        Assert.Equal([ResponseCode.BANNED, ResponseCode.BANNED], [Validate(Player), Player.LogIn()]);
    }
}
