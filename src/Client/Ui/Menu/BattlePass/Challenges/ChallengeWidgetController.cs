using System.Collections;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One card with the challenge that it shows. Plays the card's progress and claims its reward.</summary>
/// <param name="host">Null for a daily card.</param>
public sealed class ChallengeWidgetController(ChallengeInfoWidget widget, ChallengeHost? host = null)
{
    private const float AfterFadeStayTime = .7f;

    [Dependency] private readonly BattlePassChallengesPanelProgressService _ProgressSaver = null!;
    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    public ChallengeInfoWidget Widget => widget;

    // All three are null for a locked card.
    public BattlePassChallengeState? BattlePassChallengeState { get; private set; }
    public ChallengeState? ChallengeState { get; private set; }
    public BattlePassChallenge? Def { get; private set; }

    public bool RewardCanBeTaken => ChallengeState?.Progress >= Def?.CollectAmount;

    /// <summary>Whether there is progress that the player has not seen, or a reward to claim.</summary>
    public bool HasNews =>
        ChallengeState is { } state && (RewardCanBeTaken || state.Progress != _ProgressSaver.ChallengeProgress(state.Id));

    public void Setup(BattlePassChallengeState? bpState, ChallengeState? challengeState, BattlePassChallenge? def)
    {
        BattlePassChallengeState = bpState;
        ChallengeState = challengeState;
        Def = def;
        widget.Setup(challengeState, bpState, def);
    }

    public void Appear(Component routineHost)
    {
        if (host != null)
            routineHost.StartRoutine(host.AnimateExpandRoutine());
        routineHost.StartRoutine(widget.AppearAnimationRoutine());
    }

    /// <summary>Fills the bar. A finished card then turns green, flies to the target and is claimed.</summary>
    public IEnumerator RefreshProgress(Component routineHost, Element flyAwayTarget)
    {
        if (ChallengeState is not { } state || Def is not { } def)
            yield break;

        yield return widget.RefreshProgressAnimationRoutine((float)state.Progress / def.CollectAmount);
        _ProgressSaver.SaveChallengeProgress(state.Id, state.Progress);
        if (!RewardCanBeTaken)
            yield break;

        _AudioService.PlaySound2D("StepCompleted");
        yield return widget.ChangeToCompletedWithFadeAnimationRoutine();
        yield return Wait.RealSeconds(AfterFadeStayTime);
        if (host != null)
            routineHost.StartRoutine(host.AnimateCollapseRoutine());
        yield return widget.FlyAwayAnimationRoutine(flyAwayTarget);
        _AudioService.PlaySound2D("RewardReveal");
        ClaimExperience();
    }

    /// <summary>Marks the progress as seen and claims a finished challenge, without animation.</summary>
    public void ClaimExperience()
    {
        if (ChallengeState is not { } state)
            return;

        _ProgressSaver.SaveChallengeProgress(state.Id, state.Progress);
        if (RewardCanBeTaken && BattlePassChallengeState is { RewardClaimed: false })
            _BattlePassService.ClaimChallengeReward(state.Id);
    }
}
