/*
 * Runs the whole game to see when the developer tools appear and what their controls change.
 * `Start` sets the launch option, brings the game to the menu and then turns the debug switches
 * on, so the option alone decides whether the tools exist. Disposal doubles as a check that no
 * errors were logged.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Developer;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;

namespace Brakmoor.Client.Tests.Developer;

public sealed class DeveloperToolsTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose()
    {
        // The game goes down first, so that errors logged during its shutdown are counted too.
        _game.Dispose();
        Assert.Empty(_game.Log.TakeErrors());
    }

    [Fact]
    public void Without_the_option_no_tool_exists_even_if_its_switch_was_left_on()
    {
        Start(isDeveloper: true);
        // The second start meets switches that the first one left on, and `Start` sets them again,
        // so only the missing option can keep the tools away.
        Start(isDeveloper: false);
        _game.World.Input.Feed.Tap(Key.T);
        _game.RunFor(0.5f);

        Assert.Null(_game.World.Find<DebugInfoCanvas>());
        Assert.Null(_game.World.Find<DragDebugPanel>());
        Assert.Null(_game.World.Find<MenuNotificationWidget>());
    }

    [Fact]
    public void In_a_battle_a_key_frees_the_mouse_for_the_speed_slider_and_the_network_simulation()
    {
        Start(isDeveloper: true);
        var battle = RunningBattle.Enter(_game).RunToStart();
        var player = new UiDriver(_game.World);
        var network = _game.World.Find<DragDebugPanel>()!.SceneObject;

        player.Press(DebugInfoCanvas.FreeMouseKey);
        _game.RunFor(1);
        var speed = _game.World.Find<DebugSpeedTweak>()!.SceneObject.Require<Slider>().Box.ScreenRect;
        // A quarter of the width to the right of the centre is three quarters along the slider,
        // which has to give a speed multiplier between 2 and 2.6.
        player.ClickAt(speed.Centre + new Vector2(speed.Size.X / 4, 0));
        player.Click(network.Require<Toggle>());
        player.Click(network.Require<Slider>());

        Assert.InRange(VehicleMovementController.SpeedMultiplier, 2, 2.6f);
        Assert.Equal((true, 750), (_game.Get<RealtimeClient>().Simulation.IsEnabled, _game.Get<RealtimeClient>().Simulation.OutgoingLagMs));

        battle.Leave();
        Assert.Null(_game.World.Find<DebugPanelWidget>());
    }

    private void Start(bool isDeveloper)
    {
        _game.Launch = LaunchOptions.LocalState with { IsDeveloper = isDeveloper };
        var developer = _game.Start().RunTo(SceneType.Menu).Get<DeveloperService>();
        developer.ShowDebug = true;
        developer.SetFlag(DeveloperFlags.Photon_Lag, true);
    }
}
