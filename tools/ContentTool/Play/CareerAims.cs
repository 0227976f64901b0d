namespace Brakmoor.ContentTool;

/// <summary>The pace that an average career should have, from stats/career.json.</summary>
/// <param name="Goals">The day on which each is reached.</param>
public sealed record CareerAims(List<DayAim> Days, Dictionary<Career.Goal, int> Goals)
{
    /// <summary>As a share of the days.</summary>
    private const double GoalTolerance = 0.15;

    public static CareerAims Read(string contentFolder) => JsonTable.Read<CareerAims>(Path.Combine(contentFolder, "stats", "career.json"));

    /// <summary>Compares careers that have reached the day of an aim.</summary>
    public static IEnumerable<string> FindMisses(DayAim aim, IReadOnlyList<Career> careers) => new[]
    {
        Compare("level", aim.Level, 1.5, careers.Average(career => career.Player.Level)),
        Compare("league", aim.League, 1.5, careers.Average(career => career.Player.League)),
        Compare("number of vehicles", aim.Vehicles, 1.5, careers.Average(career => career.VehicleKinds)),
        Compare("number of parts", aim.Parts, 3, careers.Average(career => career.PartKinds)),
        Compare("level of the pass", aim.Pass, 3, careers.Average(career => career.Player.PassLevel)),
    }.OfType<string>().Select(miss => $"Day {aim.Day}: {miss}");

    /// <summary>Compares careers that have lived long enough to reach all goals.</summary>
    public IEnumerable<string> FindMissedGoals(IReadOnlyList<Career> careers) =>
        from goal in Goals
        let days = careers.Where(career => career.GoalDays.ContainsKey(goal.Key)).Select(career => career.GoalDays[goal.Key]).ToList()
        let miss = days.Count == careers.Count
            ? Compare("day", goal.Value, goal.Value * GoalTolerance, days.Average())
            : $"only {days.Count} of {careers.Count} players get there"
        where miss != null
        select $"{goal.Key}: {miss}";

    private static string? Compare(string what, int aim, double tolerance, double average) =>
        Math.Abs(average - aim) <= tolerance ? null : $"the {what} is {average:0.#}, and should be about {aim}";
}

/// <summary>What a player should have at the end of a day.</summary>
public sealed record DayAim(int Day, int Level, int League, int Vehicles, int Parts, int Pass);
