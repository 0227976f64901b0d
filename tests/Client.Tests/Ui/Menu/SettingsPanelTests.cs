/*
 * Changes settings on their panel and checks that they act at once, are saved and come back after
 * a restart. The constructor has already opened the panel when a test begins, and leaving the
 * panel leads to the main panel. ToggleOf and Choose find controls by the texts that a player
 * reads, so they depend on what is on the screen at that moment.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Tools.GameSettings;
using UI.Menu.Settings;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class SettingsPanelTests : MenuTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each one starts on the open panel.
    /// </summary>
    public SettingsPanelTests() => OpenSettings();

    private string EnergyWarning => TextOf("Settings/Graphic/EnergyWarning");

    /// <summary>
    /// Looked up at each access, so after Restart it reads from the game that is then running.
    /// </summary>
    private GameSettingsState Settings => Game.Get<SettingsService>().Settings;

    [Fact]
    public void Choices_act_at_once_and_are_there_after_a_restart()
    {
        Click(ToggleOf("Settings/Audio/Music"));
        Click(ToggleOf("Settings/Controls/MoveAssist"));
        Choose("Settings/Graphic/High", "Settings/Graphic/Low");
        Choose("Settings/Controls/SecondJoystick", "Settings/Controls/FirstJoystick");
        // Checked before the panel is closed, so the quality must change with the choice and not
        // with the saving.
        Assert.Equal(Quality.Low, Game.World.Stage.Quality);

        Click(The<PreviousPanelButton>());
        Assert.Equal(nameof(MenuMainPanel), CurrentPanel);
        Assert.True(File.Exists(Game.Get<SettingsService>().SettingsFilePath));

        Restart();
        OpenSettings();
        // Each switch was clicked once and must now be off, so both were on at the start. The sum
        // of the two is false only if neither is on.
        Assert.False(Settings.MusicEnabled.AppliedValue || Settings.MoveAssistEnabled.AppliedValue);
        Assert.Equal((0, 0), (Settings.GraphicsLevel.AppliedValue, Settings.GameController.AppliedValue));
        Assert.False(ToggleOf("Settings/Audio/Music").IsOn);
        Assert.Contains(TextOf("Settings/Controls/FirstJoystick"), Words);
    }

    [Fact]
    public void The_high_frame_rate_comes_with_a_warning()
    {
        Assert.Contains(EnergyWarning, Words);

        Choose("60 FPS", "30 FPS");
        Assert.DoesNotContain(EnergyWarning, Words);

        Choose("30 FPS", "60 FPS");
        Assert.Contains(EnergyWarning, Words);
    }

    [Fact]
    public void Escape_closes_the_list_then_the_panel_and_then_asks_before_quitting()
    {
        Click("Settings/Graphic/High");
        Escape();
        // Medium is neither the shown choice nor the next one, so its text is there only while the
        // list is open.
        Assert.DoesNotContain(TextOf("Settings/Graphic/Medium"), Words);
        Assert.Equal(nameof(SettingsPanel), CurrentPanel);

        Escape();
        Assert.Equal(nameof(MenuMainPanel), CurrentPanel);

        Escape();
        // Declining closes the question but keeps the game running, and the next Escape must ask
        // again.
        Click("Menu/LeaveGameWindow/DeclineButton");
        Assert.False(Game.World.Application.WantsToQuit);

        Escape();
        Click("Menu/LeaveGameWindow/AcceptButton");
        Assert.True(Game.World.Application.WantsToQuit);
    }

    [Fact]
    public void A_new_name_shows_at_once_and_after_a_restart()
    {
        Click("Settings/Profile/ChangeName");
        // Selects the old name, so that typing replaces it instead of adding to it.
        Player.Press(Key.A, holding: Key.LeftControl);
        Player.Type("Curlew");
        Click("Menu/Dialog/Ok");
        Escape();
        Assert.Contains("Curlew", Words);

        Restart();
        Assert.Contains("Curlew", Words);
    }

    [Fact]
    public void Settings_that_cannot_be_saved_are_reported_and_the_panel_still_closes()
    {
        // A directory in the place of the file makes the saving fail when the panel is left.
        Directory.CreateDirectory(Game.Get<SettingsService>().SettingsFilePath!);
        Escape();

        Assert.Equal(nameof(MenuMainPanel), CurrentPanel);
        Assert.Contains(TextOf("Settings/NotSaved"), Words);
        Assert.Single(Game.Log.TakeErrors());
    }

    /// <summary>
    /// Goes from the label to its parent and down to the toggle. The label must be on the screen
    /// exactly once, or Single throws.
    /// </summary>
    private Toggle ToggleOf(string key) =>
        Game.World.FindAll<Text>().Single(text => text.Value == TextOf(key)).SceneObject.Parent!.GetBelow<Toggle>()!;

    /// <summary>
    /// The first text must be the choice that is shown now, since clicking it opens the list that
    /// holds the second.
    /// </summary>
    private void Choose(string shown, string wanted)
    {
        Click(shown);
        Click(wanted);
    }
}
