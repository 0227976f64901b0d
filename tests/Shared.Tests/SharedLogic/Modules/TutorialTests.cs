/*
 * Checks the order in which tutorials are offered, the conditions for one of them, and what
 * happens to a started tutorial when the tables change. A tutorial must be started before it can
 * be completed, and it stays current across restarts while its row exists.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class TutorialTests
{
    [Fact]
    public void A_new_player_is_led_through_the_four_lessons()
    {
        var player = new TestPlayer();
        List<string> completed = [];
        player.Module<TutorialModule>().OnTutorialComplete.Subscribe(completed.Add);

        player.Run(new TutorialModule_StartNextTutorial());
        player.FinishBattle(true, 9000, rated: false);
        for (int lesson = 0; lesson < 4; lesson++)
        {
            player.Run(new TutorialModule_CompleteCurrentTutorial());
            // The start after the fourth completion finds no lesson left, which is why the next
            // completion is refused.
            player.Run(new TutorialModule_StartNextTutorial());
        }
        player.Refused(new TutorialModule_CompleteCurrentTutorial());

        Assert.Equal(["tutorial_game_hard_1", "tutorial_menu_1", "tutorial_game_soft_1", "tutorial_menu_battle_pass"], completed);
    }

    /// <summary>
    /// The money must reach 60000 exactly. Gears do no harm, but an extra deck slot or vehicle
    /// means the hangar is no longer untouched.
    /// </summary>
    [Theory]
    [InlineData(60000, "currency_gears", true)]
    [InlineData(59999, "currency_gears", false)]
    [InlineData(60000, "deck_slot", false)]
    [InlineData(60000, "vehicle_cobra", false)]
    public void The_first_menu_lesson_needs_its_money_and_an_untouched_hangar(int soft, string gift, bool available)
    {
        var player = new TestPlayer(TestPlayer.TablesWith(tables => tables.CurrencyDefs = tables.CurrencyDefs.ConvertAll(row =>
            row.Id == "currency_soft" ? row with { DefaultCount = soft } : row)));

        player.Give(gift);

        Assert.Equal(available, player.Module<TutorialModule>().CheckTutorialAvailable("tutorial_menu_1"));
    }

    [Fact]
    public void A_started_tutorial_stays_current_until_it_is_removed_from_the_table()
    {
        // The lowest priority number goes first, and of two equal ones the earlier row wins.
        var player = new TestPlayer(Lessons(("late", 5), ("first", 3), ("tied", 3)));
        player.Run(new TutorialModule_StartNextTutorial());
        Assert.Equal("first", player.Module<TutorialModule>().CurrentTutorialId);

        // Even a more urgent lesson does not replace the current one, so the start is refused.
        // Once "first" has no row, the next start moves on to "late".
        player.Restarted(Lessons(("urgent", 1), ("first", 3))).Refused(new TutorialModule_StartNextTutorial());
        player = player.Restarted(Lessons(("late", 5)));
        player.Run(new TutorialModule_StartNextTutorial());

        Assert.Equal("late", player.Module<TutorialModule>().CurrentTutorialId);
    }

    private static Definitions Lessons(params (string Id, int Priority)[] lessons) => TestPlayer.TablesWith(tables =>
        tables.TutorialDefs = [.. lessons.Select(lesson => new TutorialDef { Id = lesson.Id, Priority = lesson.Priority, MaxLevel = 1 })]);
}
