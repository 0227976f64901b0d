using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Tools.GameSettings;
using UI.Menu.Settings;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class SettingsPanelTests : MenuTest
{
    private const string EnergyWarning = "A high frame rate uses more power";

    public SettingsPanelTests() => OpenSettings();

    private GameSettingsState Settings => Game.Get<SettingsService>().Settings;

    [Fact]
    public void Choices_act_at_once_and_are_there_after_a_restart()
    {
        Click(ToggleOf("Music"));
        Click(ToggleOf("Driving assist"));
        Choose("High", "Low");
        Choose("Auto reverse", "Keep direction");
        Assert.Equal(Quality.Low, Game.World.Stage.Quality);

        Click(The<PreviousPanelButton>());
        Assert.Equal(nameof(MenuMainPanel), CurrentPanel);
        Assert.True(File.Exists(Game.Get<SettingsService>().SettingsFilePath));

        Restart();
        OpenSettings();
        Assert.Equal<object?>([false, true, 0, 0, 0, false], Settings.Settings.Select(setting => setting.GetAppliedValueRaw()));
        Assert.False(ToggleOf("Music").IsOn);
        Assert.Contains("Keep direction", Words);
    }

    [Fact]
    public void The_high_frame_rate_comes_with_a_warning()
    {
        Choose("30 FPS", "60 FPS");
        Assert.Contains(EnergyWarning, Words);

        Choose("60 FPS", "30 FPS");
        Assert.DoesNotContain(EnergyWarning, Words);
    }

    [Fact]
    public void Escape_closes_the_list_then_the_panel_and_then_asks_before_quitting()
    {
        Click("High");
        Escape();
        Assert.DoesNotContain("Medium", Words);
        Assert.Equal(nameof(SettingsPanel), CurrentPanel);

        Escape();
        Assert.Equal(nameof(MenuMainPanel), CurrentPanel);

        Escape();
        Click("Stay");
        Assert.False(Game.World.Application.WantsToQuit);

        Escape();
        Click("Quit");
        Assert.True(Game.World.Application.WantsToQuit);
    }

    [Fact]
    public void A_new_name_shows_at_once_and_after_a_restart()
    {
        Click("Change name");
        Player.Press(Key.A, holding: Key.LeftControl);
        Player.Type("Curlew");
        Click("OK");
        Escape();
        Assert.Contains("Curlew", Words);

        Restart();
        Assert.Contains("Curlew", Words);
    }

    [Fact]
    public void Settings_that_cannot_be_saved_are_reported_and_the_panel_still_closes()
    {
        Directory.CreateDirectory(Game.Get<SettingsService>().SettingsFilePath!);
        Escape();

        Assert.Equal(nameof(MenuMainPanel), CurrentPanel);
        Assert.Contains("The settings could not be saved", Words);
        Assert.Single(Game.Log.TakeErrors());
    }

    private Toggle ToggleOf(string name) =>
        Game.World.FindAll<Text>().Single(text => text.Value == name).SceneObject.Parent!.GetBelow<Toggle>()!;

    private void Choose(string shown, string wanted)
    {
        Click(shown);
        Click(wanted);
    }
}
