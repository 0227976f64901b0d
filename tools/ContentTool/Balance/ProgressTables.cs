namespace Brakmoor.ContentTool;

/// <summary>Writes the rewards of levels, days and the battle pass.</summary>
internal sealed class ProgressTables(Economy economy, Definitions pages)
{
    private const string AdvertReward = "Ads";
    private const int SeasonShards = 40;

    private int LastPassLevel => economy.Pass[^1].Level;

    public void Fill()
    {
        foreach (var level in pages.PlayerLevelDefs)
            AddLevelRewards(level);
        foreach (var division in pages.DivisionDefs)
            AddDailyRewards(division);
        foreach (var level in economy.Pass)
            AddPassLevel(level);
        foreach (var season in economy.Seasons)
            AddSeason(season);
    }

    private void AddLevelRewards(PlayerLevelDef level)
    {
        int number = int.Parse(level.Id);
        pages.LevelRewardDefs.AddRange(
            from gift in economy.Gifts
            where gift.Level == number || gift.Every > 0 && number % gift.Every == 0
            select new LevelRewardDef { LevelId = level.Id, ItemId = gift.Item, Count = gift.Count + gift.More * (number - 1) });
    }

    private void AddDailyRewards(DivisionDef division)
    {
        Add("", ItemsConstants.CurrencyHard, 10);
        Add("", ItemsConstants.CurrencyKeys, 5 + division.Id / 3);
        Add("", ItemsConstants.CurrencyGears, 2 + division.Id / 3);
        Add(AdvertReward, ItemsConstants.CurrencySoft, (int)division.VictorySoftReward);
        Add(AdvertReward, ItemsConstants.CurrencyGears, 1 + division.Id / 5);

        void Add(string type, string item, int count) => pages.DailyRewardDefs.Add(new()
        {
            RewardId = type == AdvertReward ? $"daily_advert_{division.Id}" : $"daily_{division.Id}",
            RewardItemId = item,
            RewardItemCount = count,
            RequiredLeagueId = division.Id,
            RewardType = type,
        });
    }

    private void AddPassLevel(PassRow row)
    {
        BattlePassRewardDef level = new() { Level = row.Level, SeasonId = BattlePassModule.DefaultSeasonId };
        pages.BattlePassRewardDefs.Add(level with { Id = $"pass_{row.Level}_free", ItemId = row.Free, Count = row.FreeCount });
        pages.BattlePassRewardDefs.Add(level with
        {
            Id = $"pass_{row.Level}_premium",
            ItemId = row.Premium,
            Count = row.PremiumCount,
            IsPremium = true,
            IsFeatured = row.Level == LastPassLevel,
            AutoClaim = row.Auto,
        });
    }

    private void AddSeason(SeasonRow season)
    {
        BattlePassRewardDef last = new() { Level = LastPassLevel, SeasonId = season.Season };
        var featured = last with { Count = 1, IsPremium = true, IsFeatured = true };
        pages.BattlePassRewardDefs.AddRange(
            featured with { Id = $"pass_{season.Season}_weapon", ItemId = season.Weapon, Level = LastPassLevel / 2 },
            featured with { Id = $"pass_{season.Season}_chassis", ItemId = season.Chassis },
            last with { Id = $"pass_{season.Season}_shards", ItemId = $"shard_{season.Chassis}", Count = SeasonShards });
    }
}
