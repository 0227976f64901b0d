using Brakmoor.Client.Ui.Framework;
using Menu.VehiclesManagement;
using UI.Menu.TopBar;

namespace Brakmoor.Client.Tests.Ui.Menu;

/// <summary>A test of the menu, with helpers for what a player sees there.</summary>
public abstract class MenuTest : WholeGameTest
{
    protected HangarVehicleService Hangar => Game.Get<HangarVehicleService>();

    protected string CurrentPanel => Game.Get<UIManager>().CurrentPanel;

    /// <summary>All texts on the screen.</summary>
    protected List<string> Words => [.. Game.World.FindAll<Text>().Select(text => text.Value)];

    protected T The<T>() where T : Component => Assert.Single(Game.World.FindAll<T>());

    protected void Fire<T>(T signal) where T : struct => Game.Get<SignalBus>().FireSignal(signal);

    /// <summary>Returns a list that records every such signal from now on.</summary>
    protected List<TSignal> Listen<TSignal>()
    {
        List<TSignal> heard = [];
        Game.Get<SignalBus>().Subscribe<TSignal>(heard.Add, heard);
        return heard;
    }

    protected int BadgeCount(string path) => Game.Get<BadgeNotifications>().GetCount(path);

    /// <summary>Runs until every fade and glide has finished.</summary>
    protected void Settle() => Game.RunFor(1.5f);

    protected void Click(SceneObject element)
    {
        Player.Click(element);
        Settle();
    }

    /// <inheritdoc cref="UiDriver.Click(string)"/>
    protected void Click(string text)
    {
        Player.Click(text);
        Settle();
    }

    protected void Escape()
    {
        Player.Press(Key.Escape);
        Settle();
    }

    protected void OpenSettings() => Click(The<TopBarOverlayPanel>().SceneObject.GetBelow<ChangePanelButton>()!);

    protected void Restart()
    {
        Game.Start().RunTo(SceneType.Menu);
        Settle();
    }
}
