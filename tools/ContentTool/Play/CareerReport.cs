namespace Brakmoor.ContentTool;

/// <summary>Shows how careers go: one first evening minute by minute, then the average of several players day by day.</summary>
internal sealed class CareerReport(GameContent book)
{
    private const int Players = 12;
    private const int EarlyDays = 60;

    private static readonly int[] Days = [1, 2, 3, 5, 7, 10, 14, 21, 30, 45, EarlyDays, 90, 120, 180, 240];

    private readonly Career[] _careers = [.. Enumerable.Range(0, Players).Select(seed => new Career(book.Pages, seed))];

    public void Print()
    {
        LiveUntil(1);
        foreach (var battle in _careers[0].Diary.GroupBy(entry => entry.Battle, entry => entry.Text))
            Console.WriteLine($"  minute {battle.Key * Career.MinutesABattle}: {string.Join(", ", battle)}");
        int[] pauses = [.. _careers.SelectMany(career => career.MinutesBetweenNews)];
        List<string> summary = [$"First evening: something new every {pauses.Average():0} minutes, {pauses.Max()} at worst"];

        List<string> misses = [];
        Console.WriteLine($"The average of {Players} players");
        Console.WriteLine("Day  level league    soft  gears  hard  vehicles parts  pass  gains a day");
        foreach (var (day, dayBefore) in Days.Zip(Days.Prepend(0)))
        {
            double gainsBefore = dayBefore == 0 ? 0 : Mean(career => career.Gains.Count);
            LiveUntil(day);
            PrintDay(day, (Mean(career => career.Gains.Count) - gainsBefore) / (day - dayBefore));
            misses.AddRange(book.Aims.Days.Where(aim => aim.Day == day).SelectMany(aim => CareerAims.FindMisses(aim, _careers)));
            if (day == EarlyDays)
                summary.Add($"First {day} days: longest wait for an improvement {Spread(career => career.LongestDaysWithoutGain)} days");
        }
        summary.AddRange(Enum.GetValues<Career.Goal>().Select(Describe));
        summary.ForEach(Console.WriteLine);

        misses.AddRange(book.Aims.FindMissedGoals(_careers));
        Console.WriteLine(misses.Count == 0
            ? "Careers keep the pace that stats/career.json asks for"
            : $"Careers leave the pace that stats/career.json asks for. Mend the one or the other:\n  {string.Join("\n  ", misses)}");
    }

    private void PrintDay(int day, double gainsADay) => Console.WriteLine(
        $"{day,3}{Mean(career => career.Player.Level),7:0}{Mean(career => career.Player.League),7:0}"
        + $"{Count(ItemsConstants.CurrencySoft),8:0}{Count(ItemsConstants.CurrencyGears),7:0}{Count(ItemsConstants.CurrencyHard),6:0}"
        + $"{Mean(career => career.VehicleKinds),10:0}{Mean(career => career.PartKinds),6:0}"
        + $"{Mean(career => career.Player.PassLevel),6:0}{gainsADay,8:0.0}");

    private string Describe(Career.Goal goal) => _careers.All(career => career.GoalDays.ContainsKey(goal))
        ? $"{goal}: day {Spread(career => career.GoalDays[goal])}"
        : $"{goal}: not every player gets there in {Days[^1]} days";

    private void LiveUntil(int day) => _careers.AsParallel().ForAll(career => career.LiveUntil(day));

    private double Count(string item) => Mean(career => career.Player[item]);

    private double Mean(Func<Career, double> measure) => _careers.Average(measure);

    private string Spread(Func<Career, double> measure) =>
        $"{Mean(measure):0.#} ({_careers.Min(measure):0.#} to {_careers.Max(measure):0.#})";
}
