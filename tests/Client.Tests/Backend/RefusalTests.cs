using System.Text.RegularExpressions;
using Brakmoor.Client.App;
using Brakmoor.Shared.Backend;
using MorvelLib.SaveSystem;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogic;
using MorvelLib.UI;
using S;

namespace Brakmoor.Client.Tests.Backend;

public sealed class RefusalTests : JoinedServicesTest
{
    private const int NewCount = 40_001;

    private long BrassInFirstPack =>
        Game.Get<IDataProvider<Definitions>>().Data.ProductDefs.First(row => row.ProductId == "softpack_1").Count;

    [Fact]
    public void A_ban_is_shown_above_the_loading_screen_with_its_reason_and_the_player_id_and_lets_the_player_quit()
    {
        Start();
        var playerId = Rules.PlayerId;
        Services.WriteSettings($$"""{ "Bans": [{ "PlayerId": "{{playerId}}", "Reason": "Ramming {0} <b>allies" }] }""");

        WaitFor(Game.Start(), $"Ramming {{0}} <b>allies\nID={playerId}.");
        Assert.NotNull(Game.World.Find<LoadingScreen>());
        Player.Click("Loading/Quit");
        Assert.True(Game.World.Application.WantsToQuit);
        Assert.Contains("BANNED", Assert.Single(Game.Log.TakeErrors()));
    }

    [Fact]
    public void A_maintenance_is_counted_down_and_then_ends_the_run()
    {
        Start();
        Services.WriteSettings($$"""{ "MaintenanceStart": "{{Game.Time.GetUtcNow().AddMinutes(2):O}}" }""");
        Earn();
        WaitFor(Game, "0:01:5");

        WaitFor(Game, "SystemServerMaintenanceDescription", seconds: 125);
        Assert.Null(Game.World.Find<GenericStatusMessage>());
        Assert.True(Game.Get<RequestQueue>().IsFrozen);
        Game.Log.TakeErrors();
    }

    [Fact]
    public void Other_rules_on_the_server_ask_for_an_update_and_keep_the_unsent_commands()
    {
        Start();
        Sync();
        Services.ChangeRules();
        Earn();

        WaitFor(Game, "Error/NewAppVersion/Title");
        Assert.True(Game.Get<IStorage>().IsHaveAnyCommands);
        Player.Click("Loading/Quit");
        Assert.True(Game.World.Application.WantsToQuit);
        Game.Log.TakeErrors();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_servers_tables_apply_at_once_at_login_and_otherwise_from_the_next_start(bool arriveInPlay)
    {
        if (arriveInPlay)
            Start();

        Services.ChangePage("Products", ChangeFirstPack);
        if (arriveInPlay)
        {
            Earn();
            WaitFor(Game, "Error/DefinitionsUpdated/Title");
            Assert.NotEqual(NewCount, BrassInFirstPack);
        }

        Start();
        Earn();
        Sync();
        Assert.Equal(NewCount, BrassInFirstPack);
    }

    [Fact]
    public void Tables_with_a_weapon_that_this_version_does_not_have_ask_for_an_update()
    {
        Services.ChangePage("Weapons", page => page.Replace("\"weapon_hurricane\"", "\"weapon_brand_new\""));

        WaitFor(Game.Start(), "Error/NewAppVersion/Title");
        Assert.False(File.Exists(DefinitionsUpdater.DefinitionsPath));
        Game.Log.TakeErrors();
    }

    [Fact]
    public void Stored_definitions_with_a_broken_page_change_no_table_and_no_version()
    {
        Start();
        string products = File.ReadAllText(System.IO.Path.Combine(DefinitionsLoader.ShippedFolder, "Products.json"));
        var broken = new DefsData { PageName = ["Products", "Items"], Json = [ChangeFirstPack(products), "[{"], Version = 9 };
        File.WriteAllBytes(DefinitionsUpdater.DefinitionsPath!, RecordSerializer.Serialize(broken));

        Start();
        Sync();
        Assert.NotEqual(NewCount, BrassInFirstPack);
        Assert.StartsWith("Invalid definitions data", Assert.Single(Game.Log.TakeErrors()));
        Assert.False(File.Exists(DefinitionsUpdater.DefinitionsPath));
    }

    [Theory, InlineData("right"), InlineData("wrong"), InlineData("missing")]
    public void Under_TLS_only_the_named_key_is_accepted(string keyHash)
    {
        Services.Options = Services.Options with { IsStandalone = true };
        var address = Services.Start().Address;
        Game.Launch = new LaunchOptions
        {
            Server = address with { KeyHash = keyHash switch { "right" => address.KeyHash, "wrong" => new string('0', 64), _ => null } },
        };

        if (keyHash == "right")
        {
            Start();
            return;
        }

        WaitFor(Game.Start(), "Error/WrongServer/Title");
        Assert.DoesNotContain(Services.Lines, line => line.Contains("logged in"));
        Game.Log.TakeErrors();
    }

    [Theory]
    [InlineData("https://moor.example:50626")]
    [InlineData("http://127.0.0.1:50626/")]
    public void A_server_is_joined_over_TLS_or_on_this_machine(string address) =>
        Assert.True(LaunchOptions.Parse(["--developer", "--server", address]) is { Server: ServerAddress, IsDeveloper: true });

    [Theory]
    [InlineData("http://moor.example:50626")]
    [InlineData("moor.example:50626")]
    [InlineData("https://moor.example#1234")]
    [InlineData("https://moor.example/api")]
    [InlineData("file:///tmp")]
    public void A_wrong_address_is_named(string address) =>
        Assert.Contains(address, Assert.Throws<FormatException>(() => LaunchOptions.Parse(["--server", address])).Message);

    private static string ChangeFirstPack(string products) =>
        Regex.Replace(products, """(softpack_1".*"Count": )\d+""", $"${{1}}{NewCount}");
}
