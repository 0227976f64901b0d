/*
 * Checks the account rules: experience and levels, names, logins, play time and the full reset.
 * xUnit makes a new instance for each test case, so each starts with a fresh player on the small
 * tables below. Tests act through commands or granted items, then read the modules or compare the
 * state's control hash.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class AccountTests
{
    /// <summary>
    /// Levels 1 to 3 cost 100, 200 and 300 experience, each paid out of what is left after the one
    /// before. The reward for level 2 is itself experience, so paying it can help to complete level
    /// 3.
    /// </summary>
    private readonly TestPlayer _player = new(TestPlayer.TablesWith(tables =>
    {
        tables.PlayerLevelDefs =
            [.. Enumerable.Range(1, 3).Select(level => new PlayerLevelDef { Id = $"{level}", RequiredXP = level * 100 })];
        tables.LevelRewardDefs =
        [
            new() { LevelId = "1", ItemId = "currency_gears", Count = 1 },
            new() { LevelId = "2", ItemId = "experience", Count = 50 },
            new() { LevelId = "3", ItemId = "currency_gears", Count = 10 },
        ];
        // One adjective and one noun allow a single generated name, BraveFalcon, which makes the
        // name predictable in spite of the odd casing here.
        tables.NicknamesGenerationDefs = [new() { Adjective = "brave" }, new() { Noun = "FALCON" }];
    }));

    private AccountInfoModule Info => _player.Module<AccountInfoModule>();

    /// <summary>
    /// With 310, level 1 takes 100 and level 2 takes 200; the 10 left and the reward of 50 make 60.
    /// With 550, the 250 left and the same 50 exactly pay the 300 of level 3. Past the last level
    /// the surplus is dropped, so the largest int also ends at 0.
    /// </summary>
    [Theory]
    [InlineData(99, 1, 99, 0)]
    [InlineData(100, 2, 0, 1)]
    [InlineData(310, 3, 60, 1)]
    [InlineData(550, 4, 0, 11)]
    [InlineData(int.MaxValue, 4, 0, 11)]
    public void Experience_completes_levels_and_pays_for_each(int experience, int level, int left, int gears)
    {
        var account = _player.Module<AccountExperienceModule>();
        List<int> announced = [];
        account.LevelUpDing.Subscribe(announced.Add);
        long gearsBefore = _player.Count("currency_gears");

        _player.Give("experience", experience);

        Assert.Equal((level, left), (account.CurrentLevel, account.AccumulatedExperience));
        Assert.Equal(gears, _player.Count("currency_gears") - gearsBefore);
        // Each level reached is announced once and in order: level 3 gives 2 and 3, and level 1
        // gives an empty list.
        Assert.Equal(Enumerable.Range(2, level - 1), announced);
    }

    /// <summary>
    /// Zero stands for a profile saved without an announced level. Loading must raise it to the
    /// current level, 2 here, or the player would hear again of levels completed long ago.
    /// </summary>
    [Fact]
    public void A_profile_that_has_not_saved_the_announced_level_hears_only_of_those_to_come()
    {
        _player.Give("experience", 100);
        var old = _player.WithSaved<AccountExperienceModuleState>(state => state.AnnouncedLevel = 0);
        var account = old.Module<AccountExperienceModule>();
        int level = account.CurrentLevel;
        Assert.Equal(level, account.AnnouncedLevel);

        old.Give("experience", account.NextLevelExperience);
        // Nothing subscribes to the announcements here, so the announced level stays at 2 while
        // the current level moves on to 3.
        Assert.Equal((level, level + 1), (account.AnnouncedLevel, account.CurrentLevel));
    }

    /// <summary>
    /// Length is not judged on the raw text alone: the padded "ab" fails here, while the shorter "
    /// Tam " is accepted as a chosen name in the next test. Trailing spaces do not make a name
    /// acceptable either.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("  ab  ")]
    [InlineData("two words")]
    [InlineData("abcdefghijklmnopqrstu")]
    [InlineData("two\nlines")]
    [InlineData("Padded                                                           ")]
    public void A_bad_name_is_refused_and_reported(string? name)
    {
        List<string?> refused = [];
        Info.IncorrectNickname.Subscribe(refused.Add);

        // A refusal raises the event with the name exactly as it was sent, null included, but
        // leaves the saved state alone.
        _player.Refused(new AccountInfoModule_SetUsername { username = name, userAction = true });

        Assert.Equal([name], refused);
    }

    [Fact]
    public void A_social_name_replaces_the_generated_one_but_never_a_chosen_one()
    {
        Assert.Equal("BraveFalcon", Info.Username);
        // Without userAction the name counts as a social one. It may contain a space, which a
        // chosen name may not, but 65 characters are too many and the earlier name stays.
        _player.Run(new AccountInfoModule_SetUsername { username = "A B" });
        _player.Run(new AccountInfoModule_SetUsername { username = new string('A', 65) });
        Assert.Equal("A B", Info.Username);

        _player.Run(new AccountInfoModule_SetUsername { username = " Tam ", userAction = true });
        _player.Refused(new AccountInfoModule_SetUsername { username = "Social" });

        // A chosen name is stored with its outer spaces.
        Assert.Equal(" Tam ", Info.Username);
    }

    [Fact]
    public void Only_the_first_login_dates_the_account_and_skips_the_update_notes()
    {
        var created = _player.Clock.Now;
        _player.Run(new AccountInfoModule_IncrementLogin { applicationVersion = "1.0" });
        // The day between the logins would reveal a second login that overwrote the creation time.
        _player.Clock.Advance(TimeSpan.FromDays(1));
        _player.Run(new AccountInfoModule_IncrementLogin { applicationVersion = "1.1" });

        // The last seen version stays at 1.0 after the login with 1.1, so the two differ once the
        // game has been updated.
        Assert.Equal((created, "1.1", "1.0"), (Info.AccountCreationTime, Info.LastApplicationVersion, Info.LastSeenApplicationVersionInfo));
    }

    /// <summary>
    /// Sessions add up: 1000 + 1000 = 2000 ms. A negative session adds nothing, and a sum beyond
    /// the int range stops at its maximum.
    /// </summary>
    [Theory]
    [InlineData(1000, 2000)]
    [InlineData(-500, 1000)]
    [InlineData(int.MaxValue, int.MaxValue)]
    public void Play_time_only_ever_grows(int secondSession, int total)
    {
        _player.Run(new AccountInfoModule_SetLastSessionTime { inGameTimeMs = 1000 });
        _player.Run(new AccountInfoModule_SetLastSessionTime { inGameTimeMs = secondSession });

        Assert.Equal(TimeSpan.FromMilliseconds(total), Info.InGameTime);
    }

    [Fact]
    public void A_reset_makes_the_state_of_a_new_player()
    {
        // The hash can match again after the reset because the tables allow only one generated
        // name.
        int fresh = _player.Engine.GetStateControlHash();
        _player.OpenSeason();
        _player.Give("league_rating", 500);
        _player.FinishBattle(true, 9000);

        _player.Run(new AccountInfoModule_SetAllModulesToDefaultState());

        Assert.Equal(fresh, _player.Engine.GetStateControlHash());
    }

    [Fact]
    public void A_reset_that_fails_names_the_module_and_the_cause()
    {
        // The player is created while the name tables still have rows and then restarted without
        // them, so it is the reset that fails for want of a name.
        var withoutWords = _player.Restarted(TestPlayer.TablesWith(tables => tables.NicknamesGenerationDefs.Clear()));

        string message = withoutWords.Fails(new AccountInfoModule_SetAllModulesToDefaultState());

        Assert.StartsWith($"Error occured while executing {typeof(AccountInfoModule)}.MakeDefaultState()\nError message:", message);
        Assert.Contains("NicknameSources", message);
    }
}
