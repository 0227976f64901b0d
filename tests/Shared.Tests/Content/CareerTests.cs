using Brakmoor.ContentTool;
using Brakmoor.Shared.Tests.SharedLogic;

namespace Brakmoor.Shared.Tests.Content;

/// <summary>Checks the shipped tables against the pace that content/README.md promises. Change both together.</summary>
public sealed class CareerTests
{
    private const int LastDay = 170;

    private static readonly (int Day, int Level, int League, int Vehicles, int Parts, int Pass)[] Curve =
    [
        (1, 14, 1, 3, 10, 2),
        (7, 28, 7, 4, 16, 6),
        (14, 34, 9, 6, 20, 15),
        (30, 42, 12, 10, 31, 30),
        (60, 50, 14, 13, 42, 29),
        (120, 50, 15, 17, 48, 29),
    ];

    private static readonly Dictionary<Career.Goal, int> GoalDays = new()
    {
        [Career.Goal.FirstVehicleFinished] = 63,
        [Career.Goal.LastLeague] = 84,
        [Career.Goal.EveryPartOwned] = 98,
        [Career.Goal.EveryVehicleOwned] = 127,
        [Career.Goal.ThirtyPartsFinished] = 154,
    };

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
        foreach (var expected in Curve)
        {
            LiveUntil(expected.Day);
            AssertNear($"level on day {expected.Day}", expected.Level, 1.5, career => career.Player.Level);
            AssertNear($"league on day {expected.Day}", expected.League, 1.5, career => career.Player.League);
            AssertNear($"vehicles on day {expected.Day}", expected.Vehicles, 1.5, career => career.VehicleKinds);
            AssertNear($"parts on day {expected.Day}", expected.Parts, 3, career => career.PartKinds);
            AssertNear($"pass level on day {expected.Day}", expected.Pass, 3, career => career.Player.PassLevel);
            if (expected.Day <= 60)
                Assert.All(_careers, career => Assert.InRange(career.LongestDaysWithoutGain, 0, 2));
        }

        LiveUntil(LastDay);
        foreach (var (goal, day) in GoalDays)
            AssertNear($"day of {goal}", day, day * 0.15, career => career.GoalDays.GetValueOrDefault(goal));
    }

    private void LiveUntil(int day) => _careers.AsParallel().ForAll(career => career.LiveUntil(day));

    private void AssertNear(string what, int expected, double tolerance, Func<Career, int> measure)
    {
        double average = _careers.Average(measure);
        Assert.True(Math.Abs(average - expected) <= tolerance, $"The {what} is {average:0.#}, and should be about {expected}.");
    }
}
