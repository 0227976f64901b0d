/*
 * Answers questions about leagues from the division table and the LeagueModule, and builds reward
 * entries from the amounts in DivisionRewards. Load forwards the module's two change events to the
 * signal bus. Divisions are addressed by an integer Id: a rating or a successor is first resolved
 * to such an id by the module, then to its row by GetLeagueDef, which gives null when no row
 * matches.
 */
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>The player's rating and league. A league here is one division; the divisions of one name are its stages.</summary>
public sealed class LeagueService : ILoadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly List<DivisionDef> _LeagueDefs = null!;
    [Dependency] private readonly LeagueModule _LeagueModule = null!;

    public int CurrentLeagueId => _LeagueModule.CurrentLeague;

    public int CurrentRating => _LeagueModule.CurrentRating;

    public void Load()
    {
        _LeagueModule.LeagueIdChanged.Subscribe((from, to) => _SignalBus.FireSignal(new LeagueIdChangedSignal(from, to)));
        _LeagueModule.LeagueRatingChanged.Subscribe((from, to) => _SignalBus.FireSignal(new LeagueRatingChangedSignal(from, to)));
    }

    public int GetNextLeague(int leagueId) => _LeagueModule.NextLeague(leagueId);

    public DivisionDef? GetLeagueDef(int id) => _LeagueDefs.Find(division => division.Id == id);

    public DivisionDef? GetLeagueDefFromRating(int rating) => GetLeagueDef(_LeagueModule.EstimateLeague(rating));

    public DivisionDef? GetNextLeagueDef(DivisionDef division) => GetLeagueDef(GetNextLeague(division.Id));

    /// <summary>
    /// Takes the LeagueId string shared by the stages, not a division's integer Id. GetStageIndex
    /// counts in this list: with 100, 200 and 300 required points, the stage at 200 has one above
    /// it and gets 1 + 1 = 2.
    /// </summary>
    public List<DivisionDef> GetLeagueStages(string leagueId) => _LeagueDefs.FindAll(division => division.LeagueId == leagueId);

    /// <summary>Stages count down: the one that needs the highest rating is 1.</summary>
    public int GetStageIndex(DivisionDef division) =>
        1 + GetLeagueStages(division.LeagueId).Count(stage => stage.RequiredPoints > division.RequiredPoints);

    public ProductPriceDef GetLeagueBaseReward(DivisionDef division) =>
        new() { CurrencyId = ItemsConstants.CurrencySoft, ProductId = "", Count = division.MaxRatingSoftReward };

    public InventoryItemData GetLeagueCasualReward(DivisionDef division) => new(ItemsConstants.CurrencySoft, division.MaxCasualSoftReward);

    public List<InventoryItemData> GetLeagueRatingReward(DivisionDef division) =>
        [new(ItemsConstants.CurrencySoft, division.MaxRatingSoftReward), new(ItemsConstants.CurrencyKeys, division.MaxRatingKeysReward)];
}
