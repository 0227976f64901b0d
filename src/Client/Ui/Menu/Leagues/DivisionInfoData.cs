using Brakmoor.Client.Features;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu.Leagues;

/// <summary>A league with its range of ratings and its stages, lowest first.</summary>
/// <param name="MaximumRating">Where the next league starts; null for the highest.</param>
public sealed record DivisionInfoData(string DivisionId, int MinimalRating, int? MaximumRating, IReadOnlyList<DivisionDef> Stages)
{
    public static DivisionInfoData InfoData(string divisionId, LeagueService leagueService)
    {
        List<DivisionDef> stages = [.. leagueService.GetLeagueStages(divisionId).OrderBy(stage => stage.RequiredPoints)];
        return new(divisionId, stages[0].RequiredPoints, leagueService.GetNextLeagueDef(stages[^1])?.RequiredPoints, stages);
    }

    /// <summary>The marker of a stage. Stages are numbered downwards, so that I is the highest.</summary>
    public LeageStageNumberWidget CreateStageMarker(int index) => new(
        Stages.Count - index,
        Stages[index].RequiredPoints,
        Stages.ElementAtOrDefault(index + 1)?.RequiredPoints ?? MaximumRating ?? int.MaxValue);
}
