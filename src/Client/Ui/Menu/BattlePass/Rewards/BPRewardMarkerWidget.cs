using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace QV.UI.Markers;

/// <summary>One reward of the track. While it can be claimed, its card shrinks to make room for the claim button.</summary>
public sealed class BPRewardMarkerWidget : QVScreenSpaceMarkerWidget<BPRewardMarkerData>
{
    public const float CellHeight = 272;

    private const float ButtonHeight = 56, ButtonRoom = 68;

    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly InventoryItemHost Host;
    private readonly PassLock _lock = new();
    private readonly CullStateChecker _cullState = new();
    private readonly UIInterpolator ExpandInterpolator, GatherInterpolator;
    private Func<bool>? _OnTryGatherReward;
    private (string? RewardId, bool CanClaim) _reported;

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/{nameof(BPRewardMarkerWidget)}")]
    public BPRewardMarkerWidget()
    {
        var tick = new CanvasGroup();
        Width = BPCrossRoadSegment.CellWidth;
        Height = CellHeight;
        Components =
        [
            ExpandInterpolator = new Expansion(this),
            GatherInterpolator = new UICanvasGroupInterpolator { TargetOverride = tick },
        ];
        Children =
        [
            GatherButton = new Button("Menu/UI/BattlePass/Claim", "check")
            {
                Left = 0, Right = 0, Bottom = 0, Height = ButtonHeight, Clicked = GatherReward,
            },
            Host = new InventoryItemHost(InventoryItemWidgetType.Small) { Top = 0, Width = BPCrossRoadSegment.CellWidth, IsLoot = true },
            new CheckMark { Right = Space.Inner, Top = Space.Inner, Components = [tick] },
            _lock,
            new BattlePassRewardBadgeNotificationWidget(this),
            _cullState,
        ];
    }

    public event Action<string>? RewardInfoUpdated;

    /// <summary>The reward that it shows.</summary>
    public string? RewardId { get; private set; }

    public Button GatherButton { get; }

    // The widget may have left the track while its last reward was still popping up.
    protected override void OnEnabled() => Host.Box.LocalScale = Vector3.One;

    protected override void HandleData(BPRewardMarkerData data)
    {
        float expansion = Math.Min(data.ExpandAnimationFraction, 1 - data.GatherAnimationFraction);
        _OnTryGatherReward = data.OnTryGatherReward;
        RefreshItem(data.RewardDef, data.Claimed);
        if (!ExpandInterpolator.Initialized || expansion != ExpandInterpolator.GetFraction())
            ExpandInterpolator.SetFraction(expansion);
        GatherInterpolator.SetFraction(data.GatherAnimationFraction);
        RefreshVisibility(canClaim: expansion > 0);
    }

    private void RefreshItem(BattlePassRewardDef reward, bool isClaimed)
    {
        // The lock fades when the player gets the pass.
        float unlocked = _BattlePassService.BattlePassAgeFraction;
        _lock.IsActive = reward.IsPremium && unlocked < 1;
        _lock.Fade.Alpha = 1 - unlocked;
        Host.IsGreyed = Host.Button.IsDisabled = isClaimed;
        if (RewardId == reward.Id)
            return;

        RewardId = reward.Id;
        Host.SetHostData(_BattlePassService.MakeWidgetData(reward));
        RewardInfoUpdated?.Invoke(reward.Id);
    }

    private void RefreshVisibility(bool canClaim)
    {
        var seen = (_cullState.CullState ? null : RewardId, canClaim);
        if (seen == _reported)
            return;

        _reported = seen;
        if (_reported.RewardId is { } rewardId)
            _SignalBus.FireSignal(new BattlePassRewardWidgetVisibleSignal(rewardId));
    }

    private void GatherReward()
    {
        if (_OnTryGatherReward?.Invoke() != true)
            return;

        _AudioService.PlaySound2D("RewardReveal");
        StartRoutine(RewardCards.Reveal(Host, delay: 0));
    }

    private sealed class Expansion(BPRewardMarkerWidget cell) : UIInterpolator
    {
        protected override void OnSetInterpolationFraction(float fraction)
        {
            cell.Host.Height = CellHeight - ButtonRoom * fraction;
            cell.Host.IsSelected = cell.GatherButton.IsActive = fraction > 0;
        }
    }
}
