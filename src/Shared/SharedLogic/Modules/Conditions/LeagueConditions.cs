using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on the player's current division.</summary>
internal sealed class LeagueConditions : IConditionHandlerSet
{
    [Dependency] private readonly LeagueModule _LeagueModule = null!;

    [ConditionHandler("InLeague")]
    private bool InLeague(int league) => _LeagueModule.CurrentLeague == league;

    [ConditionHandler("LeagueIsInRange")]
    private bool InLeague(int above, int below) => LeagueMoreThan(above) && LeagueLessThan(below);

    [ConditionHandler("LeagueLessThan")]
    private bool LeagueLessThan(int league) => _LeagueModule.CurrentLeague < league;

    [ConditionHandler("LeagueMoreThan")]
    private bool LeagueMoreThan(int league) => _LeagueModule.CurrentLeague > league;
}
