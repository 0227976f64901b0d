namespace Brakmoor.ContentTool;

/// <summary>Levels, leagues, days and the battle pass: each has its rewards, in every month of the year.</summary>
internal static class ProgressRules
{
    private const string Default = BattlePassModule.DefaultSeasonId;
    private const int ShortestMonth = 28;
    private const int PerksShown = 4;

    public static void Check(GameContent book, Findings findings)
    {
        var pages = book.Pages;
        findings.Expect(pages.PlayerLevelDefs.Index().All(level => level.Item.Id == $"{level.Index + 1}" && level.Item.RequiredXP > 0),
            "PlayerLevels: must run from 1 without a gap");
        findings.ExpectKnown("rewards for levels", pages.PlayerLevelDefs.Select(row => row.Id),
            pages.LevelRewardDefs.Select(row => row.LevelId));
        CheckLeagues(pages, findings);
        CheckPassRewards(pages, findings);
        CheckChallenges(book, findings);
        CheckPerks(pages, findings);
    }

    private static void CheckLeagues(Definitions pages, Findings findings)
    {
        findings.ExpectUnique("Leagues", pages.DivisionDefs.Select(row => row.Id));
        findings.ExpectRising("Leagues", pages.DivisionDefs.Select(row => row.RequiredPoints));
        findings.Expect(pages.DivisionDefs[0] is { RequiredPoints: 0, Id: 1 }, "Leagues: a new player starts at 0 points in league 1");
        foreach (var league in pages.DivisionDefs)
        {
            findings.Expect(league is { VictoryXPReward: > 0, VictorySoftReward: >= 500, RatingKeysReward: >= 1, CapturePoints: > 0 },
                $"Leagues: a battle in league {league.Id} must be worth something");
            foreach (string type in new[] { "", "Ads" })
                findings.Expect(pages.DailyRewardDefs.Any(row => row.RequiredLeagueId == league.Id && row.RewardType == type),
                    $"DailyRewards: none of type '{type}' for league {league.Id}");
        }
        findings.Expect(pages.DailyRewardDefs.GroupBy(row => row.RewardId).All(reward => reward.Count() <= 3),
            "DailyRewards: a card shows three items at most");
    }

    private static void CheckPassRewards(Definitions pages, Findings findings)
    {
        findings.ExpectRising("BattlePassLevels", pages.BattlePassLevelDefs.Select(row => row.RequiredXP));
        findings.ExpectKnown("seasons for months", Enumerable.Range(1, 12).Select(month => $"{month}"),
            pages.BattlePassSeasonDefs.Select(row => $"{row.MonthNumber}"));
        var types = pages.ItemDefs.ToDictionary(row => row.Id, row => row.ItemType);
        var rewards = pages.BattlePassRewardDefs.ToLookup(row => row.SeasonId);
        findings.ExpectKnown("BattlePassRewards", rewards.Select(row => row.Key),
            pages.BattlePassSeasonDefs.Select(row => row.Id).Append(Default));
        findings.ExpectKnown("stats/seasons.json", pages.BattlePassSeasonDefs.Select(row => row.Id), rewards.Select(row => row.Key));
        foreach (var season in pages.BattlePassSeasonDefs)
        {
            var own = rewards[season.Id].ToDictionary(row => (row.Level, row.IsPremium));
            var track = rewards[Default].Select(row => own.GetValueOrDefault((row.Level, row.IsPremium), row)).ToList();
            findings.Expect(own.Values.All(track.Contains), $"{season.Id}: a reward stands at a level where the common track has none");
            findings.ExpectKnown(season.Id,
                pages.BattlePassLevelDefs.SelectMany(row => new[] { $"level {row.Level} free", $"level {row.Level} premium" }),
                track.Select(row => $"level {row.Level} {(row.IsPremium ? "premium" : "free")}"));
            findings.Expect(track.Any(row => row.IsFeatured && types[row.ItemId] == ItemType.Chassis),
                $"{season.Id}: shows off no vehicle");
            findings.Expect(track.Count(row => types[row.ItemId] == ItemType.Perk) <= PerksShown,
                $"{season.Id}: has more than {PerksShown} perks");
            findings.Expect(track.Where(row => types[row.ItemId] == ItemType.Perk).All(row => row.IsPremium),
                $"{season.Id}: perks belong to the premium track");
        }
    }

    /// <summary>The game keeps a perk that it cannot attach, without any effect; so each is given to a player.</summary>
    private static void CheckPerks(Definitions pages, Findings findings)
    {
        Player player = new(pages, Guid.Empty, DateTime.UnixEpoch);
        List<string> attached = [];
        player.Get<PerkModule>().PerkAttached.Subscribe(attached.Add);
        foreach (var perk in pages.PerkDefs)
        {
            player.Do(new PromoModule_UsePromo { function = "add_item", parameter = perk.Id });
            findings.Expect(attached.Contains(perk.Id), $"{perk.Id}: the rules know no such perk, or cannot read '{perk.Parameter}'");
        }
    }

    private static void CheckChallenges(GameContent book, Findings findings)
    {
        var pages = book.Pages;
        BattlePassChallenge[] all = [.. pages.BattlePassDailyChallenges, .. pages.BattlePassEpicChallenges];
        findings.ExpectUnique("challenges", all.Select(row => row.Id));
        foreach (var challenge in all)
        {
            findings.Expect(challenge is { CollectAmount: > 0, RewardCount: > 0, ChallengeType: not ChallengeType.ReachLvl },
                $"{challenge.Id}: can never be done");
            string[] known = challenge.ParameterType switch
            {
                ChallengeParameterType.ItemId => [.. pages.ItemDefs.Select(row => row.Id)],
                ChallengeParameterType.ItemType => Enum.GetNames<ItemType>(),
                ChallengeParameterType.WeaponType => [.. book.Balance.Kinds.Select(row => row.Id)],
                ChallengeParameterType.DestroyedFromInvisibility => ["True", "False"],
                ChallengeParameterType.LeagueId => [.. pages.DivisionDefs.Select(row => row.LeagueId)],
                ChallengeParameterType.KillStreakAmount => ["2", "3", "4", "5"],
                _ => [""],
            };
            findings.ExpectKnown(challenge.Id, [challenge.ParameterValue], known);
        }
        int groups = pages.BattlePassDailyChallenges.Where(row => row.AvailableInPool).DistinctBy(row => row.Group).Count();
        findings.Expect(groups > BattlePassModule.DAILY_CHALLENGES_COUNT,
            "BattlePassDailyChallenges: too few groups for variety");

        var epics = pages.BattlePassEpicChallenges.ToLookup(row => row.SeasonId);
        findings.Expect(epics[Default].Any(row => row.StartDay == 0)
            && pages.BattlePassEpicChallenges.TrueForAll(row => row.StartDay < ShortestMonth),
            "BattlePassEpicChallenges: one must open on the first day, and all within a short month");
        foreach (var season in epics)
        {
            findings.ExpectUnique($"{season.Key} positions", season.Select(row => row.SeasonPosition));
            findings.ExpectKnown($"{season.Key} positions", season.Select(row => $"{row.SeasonPosition}"),
                epics[Default].Select(row => $"{row.SeasonPosition}"));
        }
        int first = Least(pages.BattlePassDailyChallenges) + Least(pages.BattlePassEpicChallenges);
        findings.Expect(first >= pages.BattlePassLevelDefs[0].RequiredXP,
            "BattlePassLevels: the tutorial waits until one daily and one season challenge have filled level 1");
        findings.Expect(pages.BattlePassRewardDefs.Where(row => row is { Level: 1, IsPremium: false }).All(row => !row.AutoClaim),
            "BattlePassRewards: the tutorial lets the player claim level 1 by hand");

        static int Least(IEnumerable<BattlePassChallenge> challenges) =>
            challenges.Where(row => row.RewardItemId == BattlePassModule.ExperienceItemId).Min(row => row.RewardCount);
    }
}
