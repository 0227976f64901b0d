/*
 * Pins how settings are stored, read back and announced. The files are compared as hexadecimal
 * text because players' saved settings depend on the order and form of the values.
 */
using Tools.GameSettings;

namespace Brakmoor.Client.Tests.App;

public sealed class GameSettingsStateTests
{
    /// <summary>How many there were at first. New ones are appended.</summary>
    private const int FirstSettings = 6;

    [Fact]
    public void Applied_values_are_stored_in_the_order_of_their_keys()
    {
        var settings = new GameSettingsState();
        settings.SoundEnabled.SetValue(false);
        settings.FPSLevel.SetValue(1);
        settings.GameController.SetValue((object)0);

        string file = Convert.ToHexString(RecordSerializer.Serialize(settings));
        // The two bytes skipped here hold counts, as 94 stands before four values below, and would
        // change with an appended setting. Against the defaults only the sound and the frame rate
        // level differ; the 0 given to GameController does not appear.
        Assert.StartsWith("C3C2D200000002D200000001D200000001C3", file[4..]);
    }

    /// <summary>
    /// The first file ends after four values, so the last two keep their defaults. In the third
    /// each value has the wrong kind or range for its place, and all defaults stay.
    /// </summary>
    [Theory]
    [InlineData("9194C2C2D200000000D200000001", "False False 0 1 1 True")]
    [InlineData("9197C2C3000100C2C2", "False True 0 1 0 False")]
    [InlineData("919401C0A161CEFFFFFFFF", "True True 2 0 1 True")]
    [InlineData("91C0", "True True 2 0 1 True")]
    public void Missing_and_invalid_settings_in_a_file_keep_their_defaults(string file, string values)
    {
        var read = RecordSerializer.Deserialize<GameSettingsState>(Convert.FromHexString(file))!;

        Assert.Equal(values, string.Join(' ', read.Settings.Take(FirstSettings).Select(setting => setting.GetAppliedValueRaw())));
        Assert.DoesNotContain(read.Settings, setting => setting.RequiresApplication);
    }

    [Fact]
    public void An_immediate_setting_reports_a_change_and_then_its_application_once()
    {
        var setting = new ImmediateSetting<int>(2);
        var events = new List<string>();
        setting.OnSettingChanged += () => events.Add($"changed {setting.AppliedValue}");
        setting.OnSettingApplied += () => events.Add($"applied {setting.AppliedValue}");

        Assert.True(setting.SetValue(0));
        Assert.False(setting.SetValue(0));

        // The change is announced while the old value 2 is still applied. Setting 0 again returns
        // false and raises nothing.
        Assert.Equal(["changed 2", "applied 0"], events);
    }
}
