using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Markers;

/// <summary>The place of a marker on a segment of the rewards track.</summary>
public abstract class BPTrackMarkerProvider<TWidget, TData> : QVScreenSpaceMarkerProvider<TWidget, TData>
    where TWidget : MarkerWidget
    where TData : MarkerData, new()
{
    [Dependency] protected readonly BattlePassService _BattlePassService = null!;

    protected BPTrackMarkerProvider(BPCrossRoadSegment segment)
    {
        Segment = segment;
        Layer = MarkerLayer.BattlePass;
    }

    public BPCrossRoadSegment Segment { get; }

    /// <summary>Shows the player's state without animation.</summary>
    protected virtual void RefreshImmediate() { }

    protected override bool GetVisibility() => Segment.IsInView;

    protected override void OnCreated()
    {
        InjectOnce();
        Segment.OnInitialize += RefreshImmediate;
    }

    // Without waiting for the service, so that the track is complete in its first frame.
    protected override void OnEnabled()
    {
        base.OnEnabled();
        RefreshImmediate();
        UpdateProvider();
    }
}

/// <summary>The place of a milestone.</summary>
public sealed class BPPointsMarkerProvider(BPCrossRoadSegment segment)
    : BPTrackMarkerProvider<BPPointsMarkerWidget, BPPointsMarkerData>(segment)
{
    protected override void RefreshData(BPPointsMarkerData data)
    {
        base.RefreshData(data);
        data.Level = Segment.LevelDef.Level;
        data.RequiredPoints = Segment.LevelDef.RequiredXP;
        data.CompleteAnimationFraction = Segment.InterpolatorDriver.CurrentFraction;
    }
}

/// <summary>The place of the button that buys a level. It is offered only with the premium pass, and only at the next level.</summary>
public sealed class BPPurchasePointsMarkerProvider(BPCrossRoadSegment segment)
    : BPTrackMarkerProvider<BPPurchasePointsMarkerWidget, BPPurchasePointsMarkerData>(segment)
{
    private Glide _shown;

    protected override void OnCreated()
    {
        base.OnCreated();
        this.ListenWhileEnabled<BattlePassExperienceChangedSignal>(_ => Refresh());
        this.ListenWhileEnabled<BattlePassPremiumReceivedSignal>(_ => Refresh());
    }

    protected override void RefreshImmediate()
    {
        Refresh();
        _shown.JumpTo(Data.PurchaseAllowed ? 1 : 0);
    }

    protected override bool GetVisibility() => base.GetVisibility() && (Data.PurchaseAllowed || _shown.Value > 0);

    protected override void RefreshData(BPPurchasePointsMarkerData data)
    {
        base.RefreshData(data);
        _shown.Step(Clock.RealDelta);
        data.ShowAnimationFraction = _shown.Value;
    }

    private void Refresh()
    {
        Data.PurchaseAllowed = _BattlePassService.HasPremium && _BattlePassService.CurrentLevel + 1 == Segment.LevelDef.Level;
        _shown.To(Data.PurchaseAllowed ? 1 : 0, Motion.Reward);
        if (Data.PurchaseAllowed)
            Data.Price = _BattlePassService.NextLevelPrice().FirstOrDefault()?.Count ?? 0;
    }
}

/// <summary>The place of a reward. A missing reward has no marker.</summary>
public sealed class BPRewardMarkerProvider(BPCrossRoadSegment segment, bool isPremium)
    : BPTrackMarkerProvider<BPRewardMarkerWidget, BPRewardMarkerData>(segment)
{
    private const float GatherSeconds = .18f;

    private readonly UICurveInterpolationDriver GatherInterpolatorDriver = new() { TransitionTime = GatherSeconds };

    private BattlePassRewardDef? RewardDef => isPremium ? Segment.PremiumRewardDef : Segment.NormalRewardDef;

    protected override void OnCreated()
    {
        base.OnCreated();
        SceneObject.AddComponent(GatherInterpolatorDriver);
        this.ListenWhileEnabled<BattlePassRewardTakenSignal>(_ => RefreshGathered());
    }

    protected override void RefreshImmediate() => RefreshGatheredImmediate();

    protected override bool GetVisibility() => base.GetVisibility() && RewardDef != null;

    protected override void RefreshData(BPRewardMarkerData data)
    {
        base.RefreshData(data);
        if (RewardDef is not { } reward)
            return;

        float unlocked = isPremium ? _BattlePassService.BattlePassAgeFraction : 1;
        data.RewardDef = reward;
        data.Claimed = _BattlePassService.GetBattlePassRewardClaimed(reward.Id);
        data.ExpandAnimationFraction = unlocked * Segment.InterpolatorDriver.CurrentFraction;
        data.GatherAnimationFraction = GatherInterpolatorDriver.CurrentFraction;
        data.OnTryGatherReward ??= TryGatherReward;
    }

    private void RefreshGathered()
    {
        bool isGathered = RewardDef is { } reward && _BattlePassService.GetBattlePassRewardClaimed(reward.Id);
        GatherInterpolatorDriver.SetTargetFraction(isGathered ? 1 : 0);
    }

    private void RefreshGatheredImmediate()
    {
        RefreshGathered();
        GatherInterpolatorDriver.SnapToTarget();
    }

    private bool TryGatherReward() => RewardDef is { } reward
        && _BattlePassService.GetBattlePassRewardAvailable(reward.Id)
        && _BattlePassService.ClaimBattlePassReward(reward.Id);
}
