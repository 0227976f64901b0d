using System.Collections;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One card with the challenge that it shows. Plays the card's progress and claims its reward.</summary>
public sealed class ChallengeWidgetController
{
    private const float AfterFadeStayTime = .7f;

    [Dependency] private readonly BattlePassChallengesPanelProgressService _ProgressSaver = null!;
    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly ResourceCachePool _WidgetPool;
    private readonly ResourceCachePool? _HostPool;
    private readonly string _WidgetName;
    private readonly ChallengeHost? _Host;

    /// <summary>Takes the card from its pool.</summary>
    /// <param name="hostPool">Null for a daily card, which has a fixed slot.</param>
    public ChallengeWidgetController(ResourceCachePool widgetPool, string widgetName, ResourceCachePool? hostPool = null)
    {
        _WidgetPool = widgetPool;
        _WidgetName = widgetName;
        _HostPool = hostPool;
        _Host = hostPool?.Pop<ChallengeHost>(ChallengeHost.TemplateName);
        Widget = widgetPool.Pop<ChallengeInfoWidget>(widgetName)!;
        ContainerHolder.Inject(this);
    }

    public ChallengeInfoWidget Widget { get; }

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
        _Host?.Setup();
        Widget.Setup(challengeState, bpState, def);
    }

    public void Lock() => Setup(null, null, null);

    public void SetParent(Element parent)
    {
        if (_Host != null)
            parent = parent.SceneObject.AddChild(_Host);
        parent.SceneObject.AddChild(Widget);
    }

    /// <summary>Returns the card to its pool.</summary>
    public void Clear()
    {
        _WidgetPool.Push(Widget, _WidgetName);
        if (_Host != null)
            _HostPool?.Push(_Host, ChallengeHost.TemplateName);
    }

    public void Appear(Component routineHost)
    {
        if (_Host != null)
            routineHost.StartRoutine(_Host.AnimateExpandRoutine());
        routineHost.StartRoutine(Widget.AppearAnimationRoutine());
    }

    public void Collapse()
    {
        if (_Host != null)
            Widget.StartRoutine(_Host.AnimateCollapseRoutine());
        Widget.StartRoutine(Widget.DisappearAnimationRoutine());
    }

    /// <summary>Fills the bar. A finished card then turns green, flies to the target and is claimed.</summary>
    public IEnumerator RefreshProgress(Component routineHost, Element flyAwayTarget)
    {
        if (ChallengeState is not { } state || Def is not { } def)
            yield break;

        yield return Widget.RefreshProgressAnimationRoutine((float)state.Progress / def.CollectAmount);
        _ProgressSaver.SaveChallengeProgress(state.Id, state.Progress);
        if (!RewardCanBeTaken)
            yield break;

        _AudioService.PlaySound2D("StepCompleted");
        yield return Widget.ChangeToCompletedWithFadeAnimationRoutine();
        yield return Wait.RealSeconds(AfterFadeStayTime);
        if (_Host != null)
            routineHost.StartRoutine(_Host.AnimateCollapseRoutine());
        yield return Widget.FlyAwayAnimationRoutine(flyAwayTarget);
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
