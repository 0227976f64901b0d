using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Brakmoor.Services.Hosting;
using Brakmoor.Shared.Backend;
using Brakmoor.Testing;
using S;

namespace Brakmoor.Services.Tests.Backend;

public sealed class RequestCheckTests : BackendTest
{
    [Fact]
    public void The_checks_come_in_order_so_that_a_stranger_never_makes_a_game_wipe_its_commands()
    {
        var (key, session) = (Player.AccountKey, Player.SessionId);
        string ban = $$"""[{ "PlayerId": "{{Player.PlayerId}}" }]""";
        Services.WriteSettings($$"""{ "Bans": {{ban}}, "MaintenanceStart": "2020-01-01T00:00:00Z" }""");
        Player.AccountKey = NewClient().AccountKey;
        Player.RulesChecksum++;
        Player.SessionId++;

        var unsigned = Player.Post("api/ValidateSession", Player.Pack(new Request { ValidateSessionRequest = new() }));
        Assert.Equal(ResponseCode.BAD_SIGNATURE, BackendClient.Unpack(unsigned.Body).Header.ResponseCode);
        Assert.Equal(ResponseCode.INCOMPLETE_REQUEST, Validate(Player));
        Player.AccountKey = key;
        Assert.Equal(ResponseCode.WRONG_CLIENT_VERSION, Validate(Player));
        Player.RulesChecksum--;
        Assert.Equal(ResponseCode.BANNED, Validate(Player));
        Services.WriteSettings("""{ "MaintenanceStart": "2020-01-01T00:00:00Z" }""");
        Assert.Equal(ResponseCode.SERVER_MAINTENANCE, Validate(Player));
        Services.WriteSettings("{}");
        Assert.Equal(ResponseCode.WRONG_SESSION, Validate(Player));
        Player.SessionId = session;
        Assert.Equal(ResponseCode.OK, Validate(Player));
    }

    [Fact]
    public void A_player_id_without_its_key_opens_nothing()
    {
        var thief = NewClient();
        thief.PlayerId = Player.PlayerId;
        thief.LogIn();
        Assert.NotEqual(Player.PlayerId, thief.PlayerId);

        thief.AccountKey = null;
        Assert.Equal(ResponseCode.INCOMPLETE_REQUEST, thief.LogIn());
        Assert.Equal(ResponseCode.OK, Validate(Player));
    }

    [Fact]
    public void Asking_for_the_time_before_the_login_hands_out_no_session_and_no_tables()
    {
        var stranger = NewClient();
        stranger.PlayerId = Player.PlayerId;
        stranger.DefinitionsVersion--;

        var (header, _) = stranger.Call(BackendMethods.SyncTime, new Request { SyncTime = new() });

        Assert.Equal((ResponseCode.OK, 0, Time.GetUtcNow().UtcTicks), (header.ResponseCode, header.SessionId, header.Timestamp));
        Assert.Null(header.DefsData);
    }

    [Fact]
    public void Only_a_complete_sign_in_code_admits_another_key()
    {
        string code = SignInCode.Create(), mistyped = (code[0] == '0' ? "1" : "0") + code[1..];
        var link = new Request { SetFacebookIdRequest = new() { FacebookId = code } };
        Assert.True(Player.Call<SetFacebookIdResponse>(BackendMethods.SetSocialId, link).Success);
        var other = LogInNewPlayer();

        Assert.Equal(ResponseCode.INCOMPLETE_REQUEST, Open(mistyped));
        Assert.Equal(ResponseCode.INCOMPLETE_REQUEST, Open(code[..^5]));
        Assert.Equal(ResponseCode.OK, Open(code));
        other.PlayerId = Player.PlayerId;
        other.LogIn();
        Assert.Equal(Player.PlayerId, other.PlayerId);
        Assert.Equal(ResponseCode.WRONG_SESSION, Validate(Player));

        ResponseCode Open(string text) => other
            .Call(BackendMethods.GetProfileBySocialId, new Request { GetProfileByFacebookIdRequest = new() { FacebookId = text } })
            .Header.ResponseCode;
    }

    [Fact]
    public void Silent_connections_make_room_for_players_the_oldest_first()
    {
        TcpClient[] silent = [.. Enumerable.Range(0, ConnectionLimit.PerPort).Select(_ => new TcpClient("127.0.0.1", Services.Options.HttpPort))];
        LogInNewPlayer();

        Assert.Throws<IOException>(() => silent[0].GetStream().ReadByte());
        Assert.True(silent[^1].Connected);
        Array.ForEach(silent, client => client.Dispose());
    }

    [Fact]
    public void A_long_request_from_a_stranger_is_answered_without_being_read()
    {
        using var upload = BeginUpload(NewClient().AccountKey!, 10_000);

        Assert.StartsWith("HTTP/1.1 200", new StreamReader(upload.GetStream()).ReadLine());
    }

    [Fact]
    public void Unfinished_uploads_make_room_for_players_once_they_have_really_sent_much()
    {
        TcpClient[] uploads = [.. Enumerable.Range(0, 20).Select(_ => BeginUpload(Player.AccountKey!, 1_000_000))];
        Assert.Equal(ResponseCode.OK, Validate(Player));
        Assert.DoesNotContain(uploads, upload => upload.Client.Poll(0, SelectMode.SelectRead));

        Array.ForEach(uploads, upload => upload.GetStream().Write(new byte[999_999]));
        Assert.Equal(HttpStatusCode.OK, Player.Post("log/WriteLog.ashx", new byte[100_000]).Status);

        const int microseconds = 200_000;
        Assert.Equal(4, uploads.Count(upload => upload.Client.Poll(microseconds, SelectMode.SelectRead)));
        Array.ForEach(uploads, upload => upload.Dispose());
    }

    [Fact]
    public void The_tables_are_short_enough_for_many_games_on_slow_lines()
    {
        Player.DefinitionsVersion--;
        byte[] login = BackendClient.Sign(Player.Pack(new Request { InitRequest = new() }));
        using var connection = BeginUpload(Player.AccountKey!, login.Length, "Accept-Encoding: gzip\r\n");
        connection.GetStream().Write(login);

        var response = new StreamReader(connection.GetStream(), Encoding.Latin1);
        const string lengthHeader = "Content-Length: ";
        string length = "";
        while (!length.StartsWith(lengthHeader, StringComparison.Ordinal))
            length = response.ReadLine()!;

        Assert.InRange(int.Parse(length[lengthHeader.Length..], CultureInfo.InvariantCulture), 1, 64 * 1024);
    }

    [Fact]
    public void A_file_of_any_size_arrives_while_others_play()
    {
        Services.Options = Services.Options with { PublicFolder = Services.Folder };
        Services.Start();
        byte[] content = new byte[20_000_000];
        new Random(1).NextBytes(content);
        File.WriteAllBytes(Path.Combine(Services.Folder, "map"), content);
        using var connection = new TcpClient("127.0.0.1", Services.Options.HttpPort);
        connection.GetStream().Write("GET /map HTTP/1.1\r\nHost: moor\r\nConnection: close\r\n\r\n"u8);
        Assert.Equal('H', connection.GetStream().ReadByte());

        Assert.Equal(ResponseCode.OK, Validate(Player));

        var received = new MemoryStream();
        connection.GetStream().CopyTo(received);
        Assert.True(received.ToArray().AsSpan().EndsWith(content));
    }

    [Theory]
    [InlineData("/values.json", 200)]
    [InlineData("/Bundles/Desktop/11/Desktop", 200)]
    [InlineData("/Bundles", 404)]
    [InlineData("/../content/sharedConfig.json", 404)]
    [InlineData("/%2e%2e/content/sharedConfig.json", 404)]
    [InlineData("/..%2fcontent%2fsharedConfig.json", 404)]
    [InlineData("/..\\content\\sharedConfig.json", 404)]
    [InlineData("//etc/passwd", 404)]
    [InlineData("/values.json%00", 400)]
    public void Files_are_served_from_the_public_folder_only(string path, int status)
    {
        using var connection = new TcpClient("127.0.0.1", Services.Options.HttpPort);
        connection.GetStream().Write(Encoding.ASCII.GetBytes($"GET {path} HTTP/1.1\r\nHost: moor\r\n\r\n"));

        Assert.StartsWith($"HTTP/1.1 {status}", new StreamReader(connection.GetStream()).ReadLine());
    }

    [Fact]
    public void The_log_takes_lines_from_known_keys_only_and_begins_anew_when_it_is_full()
    {
        var file = new FileInfo(Path.Combine(Services.Options.DataFolder, "clients.log"));
        Assert.Equal(HttpStatusCode.Unauthorized, NewClient().Post("log/WriteLog.ashx", [1]).Status);

        const int length = 1_000_000;
        for (int post = 0; post < 11; post++)
            Player.Post("log/WriteLog.ashx", new byte[length]);

        Assert.Equal(length + 1, file.Length);
    }

    [Fact]
    public void Ten_thousand_damaged_requests_are_each_answered_and_leave_the_backend_working()
    {
        var random = new Random(1);
        Player.Run(new AccountInfoModule_SetUsername { username = "Marigold", userAction = true });
        Player.Run(new InappsPurchaseModule_PurchaseProduct { productId = "softpack_1" });
        byte[] batch = MorvelLib.ServerShared.MessageCoder.GetData(Player.PackBatch(hash: 0));
        byte[] link = Player.Pack(new Request { SetFacebookIdRequest = new() { FacebookId = SignInCode.Create() } });

        // Most are signed again after the damage, so that they get past the first check.
        for (int attempt = 0; attempt < 10_000; attempt++)
        {
            byte[] damaged = Damage(attempt % 4 == 0 ? link : batch, random);
            var (status, body) = Player.Post("api/Anything", attempt % 10 == 0 ? damaged : BackendClient.Sign(damaged));
            Assert.Equal(HttpStatusCode.OK, status);
            Assert.True(Enum.IsDefined(BackendClient.Unpack(body).Header.ResponseCode));
        }

        Assert.Equal(ResponseCode.OK, Player.LogIn());
        Assert.DoesNotContain(Services.Lines, line => line.Contains(Player.AccountKey!) || line.Contains('\n'));
    }

    private TcpClient BeginUpload(string accountKey, int length, string otherHeaders = "")
    {
        var connection = new TcpClient("127.0.0.1", Services.Options.HttpPort);
        connection.GetStream().Write(Encoding.ASCII.GetBytes(
            $"POST /api/x HTTP/1.1\r\nHost: moor\r\nAuthorization: Bearer {accountKey}\r\nContent-Length: {length}\r\n{otherHeaders}\r\n"));
        return connection;
    }

    private static byte[] Damage(byte[] original, Random random)
    {
        // The profile at the end of a batch is never read, so the damage goes to the front.
        const int front = 320;
        byte[] bytes = random.Next(8) == 0 ? original[..random.Next(1, original.Length)] : [.. original];
        for (int left = random.Next(1, 4); left > 0; left--)
            bytes[random.Next(Math.Min(front, bytes.Length))] = (byte)random.Next(256);

        return bytes;
    }
}
