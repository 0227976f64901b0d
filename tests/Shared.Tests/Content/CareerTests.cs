/*
 * Simulates careers on the shipped tables and compares their pace with fixed bounds and with the
 * aims read from the content folder. The careers are advanced in steps, and misses from all steps
 * are gathered so that one failure shows them together.
 */
using Brakmoor.ContentTool;
using Brakmoor.Shared.Tests.SharedLogic;

namespace Brakmoor.Shared.Tests.Content;

/// <summary>Checks the shipped tables against the pace that content/stats/career.json asks for.</summary>
public sealed class CareerTests
{
    private const int LastDay = 170;

    /// <summary>
    /// Seeds 0 to 2 are fixed, so a failing run can be repeated. xUnit makes a new instance for
    /// each test, so neither test sees days lived in the other.
    /// </summary>
    private readonly Career[] _careers = [.. Enumerable.Range(0, 3).Select(seed => new Career(TestPlayer.ShippedTables, seed))];

    [Fact]
    public void The_first_evening_brings_something_new_every_few_minutes()
    {
        int[] pauses = [.. _careers.SelectMany(career => career.LiveUntil(1).MinutesBetweenNews)];

        Assert.InRange(pauses.Average(), Career.MinutesABattle, 8);
        Assert.InRange(pauses.Max(), Career.MinutesABattle, 15);
    }

    [Fact]
    public void An_average_career_keeps_its_pace_to_the_end_of_the_content()
    {
        var aims = CareerAims.Read(Path.Combine(AppContext.BaseDirectory, "content"));
        List<string> misses = [];
        foreach (var aim in aims.Days)
        {
            LiveUntil(aim.Day);
            misses.AddRange(CareerAims.FindMisses(aim, _careers));
            if (aim.Day <= 60)
                Assert.All(_careers, career => Assert.InRange(career.LongestDaysWithoutGain, 0, 2));
        }

        // Goals are judged only after the last day has been lived.
        LiveUntil(LastDay);
        misses.AddRange(aims.FindMissedGoals(_careers));
        Assert.True(misses.Count == 0, string.Join('\n', misses));
    }

    private void LiveUntil(int day) => _careers.AsParallel().ForAll(career => career.LiveUntil(day));
}
