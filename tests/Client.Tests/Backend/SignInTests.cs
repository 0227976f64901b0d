using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Login;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogicBase;
using SQLite;
using UI.Menu.Settings;

namespace Brakmoor.Client.Tests.Backend;

public sealed class SignInTests : JoinedServicesTest
{
    private readonly RunningGame _second = new();
    private readonly string _code;

    public SignInTests()
    {
        Start();
        Earn();
        Sync();
        _code = SignIn(Game, code: null);
        WaitFor(Game, "Settings/Profile/SocialLoginButtonEnabled");

        _second.Launch = Game.Launch;
        _second.Start().RunTo(SceneType.Menu);
    }

    public override void Dispose()
    {
        _second.Dispose();
        Assert.Empty(_second.Log.TakeErrors());
        base.Dispose();
    }

    [Fact]
    public void A_second_game_takes_the_profile_over_and_the_first_is_told()
    {
        SignIn(_second, _code.ToLowerInvariant());
        WaitFor(_second, "Login/ProfilesConflict/Title");
        new UiDriver(_second.World).Click("Login/ProfilesConflict/Accept");
        WaitFor(_second, "Menu/Dialog/RestartGameWindow/Title");
        new UiDriver(_second.World).Click("Error/SharedLogicException/Restart");
        _second.Start().RunTo(SceneType.Menu);
        Assert.Equal(Rules.PlayerId, _second.Get<ISharedLogic>().PlayerId);
        Assert.Equal(ProfileBaseInfo.GetProfileBaseInfo(Rules), ProfileBaseInfo.GetProfileBaseInfo(_second.Get<ISharedLogic>()));

        Earn();
        WaitFor(Game, "Error/WrongSession/Message");
        Assert.All(Game.Log.TakeErrors(), error => Assert.Contains("WRONG_SESSION", error));
    }

    [Fact]
    public void Keeping_the_local_profile_moves_the_code_to_it()
    {
        var secondPlayer = _second.Get<ISharedLogic>().PlayerId;
        SignIn(_second, _code);
        WaitFor(_second, "Login/ProfilesConflict/Title");
        new UiDriver(_second.World).Click("Login/ProfilesConflict/Decline");
        _second.RunFor(1);

        WaitFor(Game.Start(), "Login/ProfilesConflict/Title");
        Player.Click("Login/ProfilesConflict/Accept");
        Assert.Equal(secondPlayer, Game.Get<RequestQueue>().PlayerId);
    }

    [Fact]
    public void A_start_goes_on_without_the_link_if_the_linked_profile_is_damaged()
    {
        _second.Close();
        string key = Assert.Single(Directory.GetFiles(Game.DataFolder, "sign-in_*.key"));
        File.Copy(key, System.IO.Path.Combine(_second.DataFolder, System.IO.Path.GetFileName(key)));
        using var backend = new SQLiteConnection(System.IO.Path.Combine(Services.Options.DataFolder, "backend.sqlite"));
        backend.Execute("update Players set Profile = zeroblob(100) where Id = ?", Rules.PlayerId);

        _second.Start().RunTo(SceneType.Menu);
        Assert.Contains("get profile by facebook result", Assert.Single(_second.Log.TakeErrors()));
    }

    [Fact]
    public void No_log_holds_a_key_the_code_or_the_session()
    {
        Game.RunFor(5);
        string[] secrets =
        [
            _code,
            Convert.ToHexString(File.ReadAllBytes(Assert.Single(Directory.GetFiles(Game.DataFolder, "account_*.key")))),
            $"{Game.Get<RequestQueue>().SessionId}",
            BackendClient.Config.SigningKey,
        ];
        string remoteLog = File.ReadAllText(System.IO.Path.Combine(Services.Options.DataFolder, "clients.log"));
        string logs = string.Join('\n', [remoteLog, .. Services.Lines, .. Game.Log.Take().Select(record => $"{record}")]);

        Assert.Contains("Commands sent to server", remoteLog);
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, logs, StringComparison.OrdinalIgnoreCase));
    }

    /// <param name="code">Null keeps the one that the box offers.</param>
    private static string SignIn(RunningGame game, string? code)
    {
        var player = new UiDriver(game.World);
        game.CloseWindows().Get<UIManager>().SetCurrentPanel(nameof(SettingsPanel), SetupDataContainer.Empty);
        game.RunFor(1);
        player.Click("Settings/Profile/SocialLoginButtonDisabled");
        game.RunFor(1);
        player.Click("Menu/Dialog/Ok");
        game.RunFor(1);

        var field = game.World.Find<Field>()!;
        if (code != null)
        {
            field.Value = code[..^1];
            Assert.NotEqual("", field.Error);
            field.Value = code;
        }

        player.Click("Menu/Dialog/Ok");
        return field.Value;
    }
}
