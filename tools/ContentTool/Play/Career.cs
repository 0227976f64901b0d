namespace Brakmoor.ContentTool;

/// <summary>
/// Simulates a player who spends no money, watches no adverts and joins no holiday: a long first evening, then two sessions a day.
/// </summary>
public sealed class Career
{
    public const int MinutesABattle = 5;
    public const int BattlesADay = 10;

    private const int FirstEveningBattles = 24;
    private const int BattlesASession = BattlesADay / 2;
    private const int PassLessonBattle = 2;
    private const int DaysForAnEpic = 7;
    private const string Admission = "admission_battle_rating";

    // The first day of a month of 30 days, so that the first season is a whole one.
    private static readonly DateTime FirstDay = new(2027, 4, 1);
    private static readonly TimeSpan Morning = TimeSpan.FromHours(7);
    private static readonly TimeSpan Evening = TimeSpan.FromHours(19);

    private readonly Definitions _pages;
    private readonly Random _random;
    private readonly Driver _driver;
    private readonly Spender _spender;
    private readonly BattlePassModule _pass;
    private readonly List<(int Battle, string Text)> _diary = [];
    private readonly List<int> _gains = [];
    private readonly Dictionary<Goal, int> _goalDays = [];

    public Career(Definitions pages, int seed)
    {
        _pages = pages;
        _random = new Random(seed);
        byte[] id = new byte[16];
        _random.NextBytes(id);
        Player = new Player(pages, new Guid(id), FirstDay);
        _driver = new Driver(_random);
        _spender = new Spender(pages, Player);
        _pass = Player.Get<BattlePassModule>();
        Player.News += text => _diary.Add((Battles, text));
    }

    /// <summary>The ends of the content.</summary>
    public enum Goal
    {
        HighestLevel,
        LastLeague,
        FirstVehicleFinished,
        ThirtyPartsFinished,
        EveryVehicleOwned,
        EveryPartOwned,
    }

    public Player Player { get; }
    public int Day { get; private set; }
    public int Battles { get; private set; }

    /// <summary>Everything that was new to the player, with the battle after which it came.</summary>
    public IReadOnlyList<(int Battle, string Text)> Diary => _diary;

    /// <summary>For each improvement, the battle after which it came.</summary>
    public IReadOnlyList<int> Gains => _gains;

    public IReadOnlyDictionary<Goal, int> GoalDays => _goalDays;
    public int VehicleKinds => Player.Vehicles.DistinctBy(vehicle => vehicle.ItemId).Count();
    public int PartKinds => Player.Parts.DistinctBy(part => part.ItemId).Count();
    public float LongestDaysWithoutGain => Gaps(_gains).Max() / (float)BattlesADay;

    /// <summary>The minutes of play between two new things.</summary>
    public IEnumerable<int> MinutesBetweenNews =>
        Gaps([0, .. _diary.Select(entry => entry.Battle).Distinct()]).Select(battles => battles * MinutesABattle);

    public Career LiveUntil(int lastDay)
    {
        while (Day < lastDay)
            LiveDay();
        return this;
    }

    private void LiveDay()
    {
        var date = FirstDay.AddDays(Day++);
        if (Day == 1)
        {
            PlaySession(date + Morning, FirstEveningBattles);
            PlaySession(date + Evening, 0);
        }
        else
        {
            PlaySession(date + Morning, BattlesASession);
            PlaySession(date + Evening, BattlesASession);
        }
        foreach (var epic in _pass.AllEpicChallengesOfCurrentSeason)
            if (epic.StartDay + DaysForAnEpic == date.Day - 1)
                TryChallenge(epic.Id);
        foreach (var goal in Enum.GetValues<Goal>().Where(HasReached))
            _goalDays.TryAdd(goal, Day);
    }

    private void PlaySession(DateTime start, int battles)
    {
        Player.Now = start;
        Player.Do(new DailyRewardModule_ClaimReward());
        RefreshPass();
        _spender.RunWorkshop();
        for (int battle = 1; battle <= battles; battle++)
        {
            Fight();
            if (Battles == PassLessonBattle)
                Complete(_pass.CurrentEpicChallenges[0].Id);

            // Two of the day's three challenges get their try, each in the middle of five battles.
            if (battle is 3 or 8 && _pass.CurrentDailyChallenges.FirstOrDefault(daily => !daily.RewardClaimed) is { } open)
                TryChallenge(open.Id);
        }
    }

    private void Fight()
    {
        Player.Do(new TicketModule_UpdateState());
        bool rated = Player.Level >= Player.Get<RemoteConfigModule>().GetValue<int>("arena_required_level") && Player.Buy(Admission);
        Battles++;
        Player.Now += TimeSpan.FromMinutes(MinutesABattle);
        Player.Do(new BattleRewardModule_ScheduleReward { battleScore = _driver.Fight(rated) });
        Player.Do(new BattleRewardModule_GiveReward());
        Player.Do(new BattleStatisticsModule_FinishScheduledBattle());
        _gains.AddRange(Enumerable.Repeat(Battles, _spender.Spend()));
    }

    private void RefreshPass()
    {
        if (Player.Do(new BattlePassModule_TryToStartSeasonSwitch()) is true)
            Player.Do(new BattlePassModule_SwitchSeason());
        Player.Do(new BattlePassModule_RefreshDailyChallenges());
        Player.Do(new BattlePassModule_RefreshEpicChallenges());
    }

    /// <summary>Battles are not played out here, so chance decides: four tries in five succeed.</summary>
    private void TryChallenge(string id)
    {
        if (_random.Next(5) != 0)
            Complete(id);
    }

    private void Complete(string id)
    {
        Player.Do(new ChallengeModule_ForceCompleteChallenge { challengeId = id });
        Player.Do(new BattlePassModule_ClaimChallengeReward { id = id });
        foreach (var reward in _pass.AllCurrentSeasonRewards ?? [])
            if (!reward.IsPremium && reward.Level <= Player.PassLevel && !_pass.RewardCollected(reward.Id))
                Player.Do(new BattlePassModule_TakeReward { rewardId = reward.Id });
    }

    private bool HasReached(Goal goal) => goal switch
    {
        Goal.HighestLevel => Player.Get<AccountExperienceModule>().IsMaxLevel,
        Goal.LastLeague => Player.BestLeague == _pages.DivisionDefs[^1].Id,
        Goal.FirstVehicleFinished => Player.Vehicles.Any(vehicle => Player.NextPrice(vehicle) == null),
        Goal.ThirtyPartsFinished => Player.Parts.Count(part => Player.NextPrice(part) == null) >= 30,
        Goal.EveryVehicleOwned => _pages.ChassisDefDict.Keys.All(Player.Knows),
        _ => _pages.WeaponDefDict.Keys.Concat(_pages.SuspensionDefDict.Keys).All(Player.Knows),
    };

    private static IEnumerable<int> Gaps(IReadOnlyList<int> battles) => battles.Zip(battles.Skip(1), (earlier, later) => later - earlier);
}
