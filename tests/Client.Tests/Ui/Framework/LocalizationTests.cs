/*
 * Tests the choice of locale, the lookup and formatting of texts, and the writing of times. The
 * constructor sets an English system and registers two small texts, one of them with a broken
 * placeholder, in place of the shipped ones. Tests then create their own LocalizationService,
 * which takes its locale from the system language at that moment.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Defs;

namespace Brakmoor.Client.Tests.Ui;

public sealed class LocalizationTests : GameTest
{
    public LocalizationTests()
    {
        World.Application.Language = "en-GB";
        Container.RegisterInstance<List<LocalizationDef>>(
        [
            new() { Id = "Left", en_US = "{0} left", de_DE = "noch {0}" },
            new() { Id = "Broken", en_US = "{0} of {" },
        ]);
    }

    /// <summary>
    /// The language decides and the region is dropped, as in de-AT to de_DE. A language without
    /// texts, such as uk, falls back to en_US. Chinese is simplified for CN or Hans and traditional
    /// otherwise, also for a bare zh.
    /// </summary>
    [Theory]
    [InlineData("de-AT", "de_DE"), InlineData("pt-PT", "pt_BR"), InlineData("es-MX", "es_ES"), InlineData("uk-UA", "en_US")]
    [InlineData("zh-CN", "zh_CN"), InlineData("zh-Hans-HK", "zh_CN"), InlineData("zh-HK", "zh_TW"), InlineData("zh", "zh_TW")]
    public void The_locale_follows_the_system_whatever_was_stored(string system, string locale)
    {
        // A stored locale that must lose against the system language.
        World.Preferences.Set("CurrentLocale", "ru_RU");
        World.Application.Language = system;

        Assert.Equal(locale, new LocalizationService().CurrentLocale);
    }

    [Fact]
    public void The_screen_follows_a_change_of_locale()
    {
        var localization = new LocalizationService();
        int changes = 0;
        localization.OnChangeLocale += () => changes++;
        var label = World.Add(new Label("Left", 3));
        Assert.Equal("3 left", label.Value);

        localization.CurrentLocale = "de_DE";
        // Setting the same locale again must not raise the event, hence one change.
        localization.CurrentLocale = "de_DE";

        Assert.Equal(("noch 3", 1), (label.Value, changes));
    }

    [Fact]
    public void A_missing_key_and_a_broken_text_show_as_they_are()
    {
        var localization = new LocalizationService();

        // The missing key comes back unformatted, not as "No 1". GetFormat still fills in the
        // broken text, while Format returns it raw; the three calls together log one error.
        Assert.Equal("No {0}", localization.Format("No {0}", 1));
        Assert.Equal("1 of {", localization.GetFormat("Broken", 1));
        Assert.Equal("{0} of {", localization.Format("Broken", 1));
        Assert.Single(TakeErrors());
    }

    /// <summary>
    /// A unit is used only when the time exceeds one of it: 60 seconds stay "60s", 61 become "1m
    /// 01s". The start caps the largest unit, so three hours from Minute are "180m 00s"; forcing
    /// Day keeps a zero day and leaves out the zero hours.
    /// </summary>
    [Theory]
    [InlineData(53 * 3600 + 420, "2d 05h"), InlineData(24 * 3600, "24h 00m"), InlineData(3600, "60m 00s")]
    [InlineData(61, "1m 01s"), InlineData(60, "60s"), InlineData(0, "0s")]
    [InlineData(1800, "0d 30m", TimeDisplayStart.Day, TimeDisplayStart.Day)]
    [InlineData(3 * 3600, "180m 00s", TimeDisplayStart.Minute)]
    public void A_duration_is_written_in_its_two_largest_units(
        int seconds, string text, TimeDisplayStart start = TimeDisplayStart.Day, TimeDisplayStart forced = TimeDisplayStart.Second) =>
        Assert.Equal(text, TimeSpan.FromSeconds(seconds).FormatTime(displayStart: start, forceStart: forced));

    [Fact]
    public void A_countdown_shows_each_second_down_to_one_and_calls_back_once()
    {
        Container.RegisterInstance<ILocalization>(new LocalizationService());
        var label = World.Add(new Label());
        var timer = label.SceneObject.AddComponent(new TimerController(label));
        List<string> seen = [];
        timer.SetWrapper("Left");

        // Seconds are rounded up: 2.5, 1.5 and 0.5 left show 3, 2 and 1. The end comes half a
        // second into the last run, with the label still at 1.
        timer.StartDescendingTimer(2.5f, () => seen.Add($"over after {label.Value}"));
        for (int second = 0; second < 3; second++)
        {
            seen.Add(label.Value);
            World.Run(1);
        }

        Assert.Equal(["3 left", "2 left", "1 left", "over after 1 left"], seen);
    }
}
