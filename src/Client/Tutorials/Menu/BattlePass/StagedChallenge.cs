using System.Collections;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tutorials;

/// <summary>
/// A challenge that the player has met already, shown on a real challenge's card so that it can be finished before their eyes.
/// It never enters the player's state: the real challenge is completed in its place, and pays what the card promises.
/// </summary>
internal sealed class StagedChallenge(BattlePassChallenge def)
{
    private const string DailyId = "battle_pass_daily_fake_tutorial", EpicId = "battle_pass_epic_fake_tutorial";

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ChallengesService _ChallengesService = null!;
    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    private readonly ChallengeState _state = new() { Id = def.Id };
    private readonly BattlePassChallengeState _passState = new() { Id = def.Id };
    private ChallengeGroupController _group = null!;
    private string _realId = "";

    public ChallengeWidgetController Card { get; private set; } = null!;

    public static StagedChallenge Daily() => new(new BattlePassDailyChallenge
    {
        Id = DailyId, ChallengeType = ChallengeType.EndBattle, CollectType = CollectType.Sum, CollectAmount = 1,
        DescriptionLocalizationId = "EndOneBattle", RewardItemId = "battle_pass_experience",
    });

    public static StagedChallenge Epic() => new(new BattlePassEpicChallenge
    {
        Id = EpicId, TitleId = EpicId, ChallengeType = ChallengeType.ReachLvl, CollectType = CollectType.Max, CollectAmount = 2,
        DescriptionLocalizationId = "ReachLvl", RewardItemId = "battle_pass_experience",
    });

    /// <summary>Takes over the group's first card that shows a challenge.</summary>
    public void Stage(ChallengeGroupController group)
    {
        ContainerHolder.Inject(this);
        _group = group;
        Card = group.Challenges.First(card => card.ChallengeState != null);
        _realId = Card.ChallengeState!.Id;
        var staged = def with { RewardCount = Card.Def!.RewardCount };
        _SignalBus.FireSignal(new ChallengeStartedSignal(def.Id));
        Card.Setup(_passState, _state, staged);
    }

    /// <summary>Fills the card's bar, lets it fly to the target, and pays the real challenge.</summary>
    public IEnumerator Finish(Element flyAwayTarget)
    {
        _state.Progress = def.CollectAmount;
        _passState.RewardClaimed = true;   // or the card would claim the staged id
        _ChallengesService.ForceCompleteChallenge(_realId);
        yield return _group.RefreshSelectedRoutine(flyAwayTarget, [Card]);
        _BattlePassService.ClaimChallengeReward(_realId);
    }
}
