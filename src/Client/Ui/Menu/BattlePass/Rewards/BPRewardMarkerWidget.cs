using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace QV.UI.Markers;

/// <summary>One reward of the track. While it can be claimed, its card shrinks to make room for the claim button.</summary>
public sealed class BPRewardMarkerWidget : Element
{
    private const float CellHeight = 272, ButtonHeight = 56, ButtonRoom = 68, ExpandSeconds = .18f;

    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly CullStateChecker _cullState = new();
    private readonly BattlePassRewardBadgeNotificationWidget _badge = new();
    private BattlePassRewardDef? _RewardDef;
    private Parts? _parts;
    private Glide _expansion;
    private bool _ItemDirty;

    public BPRewardMarkerWidget()
    {
        Width = BPCrossRoadSegment.CellWidth;
        Height = CellHeight;
        Children = [_cullState];
        _cullState.OnInitialized += () => Refresh(immediate: true);
        _cullState.OnCullStateChanged += _ => Refresh(immediate: true);
    }

    public string? RewardId => _RewardDef?.Id;

    /// <summary>Null until the cell has been in view.</summary>
    public Button? GatherButton => _parts?.GatherButton;

    /// <summary>Whether the track's fill has passed the reward's level.</summary>
    public bool IsReached
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <param name="reward">Null hides the cell.</param>
    public void Setup(BattlePassRewardDef? reward)
    {
        _RewardDef = reward;
        _ItemDirty = true;
        _badge.SetReward(reward?.Id);
        IsActive = reward != null;
        Refresh(immediate: true);
    }

    protected override void OnCreated()
    {
        this.Inject();
        this.Listen<BattlePassRewardTakenSignal>(_ => Refresh());
        this.Listen<BattlePassPremiumReceivedSignal>(_ => Refresh());
    }

    protected override void OnUpdate()
    {
        if (_expansion.Step(Clock.RealDelta))
            ShowExpansion();
        if (_parts is { Lock.IsActive: true })
            ShowLock();
    }

    // The track has sixty cells, so each is built and updated only while it is in view.
    private void Refresh(bool immediate = false)
    {
        if (_cullState.CullState || _RewardDef is not { } reward)
            return;

        _parts ??= CreateParts();
        if (_ItemDirty)
            _parts.Host.SetHostData(_BattlePassService.MakeWidgetData(reward));
        _ItemDirty = false;

        bool isClaimed = _BattlePassService.GetBattlePassRewardClaimed(reward.Id);
        bool canClaim = IsReached && _BattlePassService.GetBattlePassRewardAvailable(reward.Id);
        _parts.Host.IsGreyed = _parts.Host.Button.IsDisabled = _parts.Tick.IsActive = isClaimed;
        ShowLock();
        _parts.Host.IsSelected = canClaim;
        _expansion.To(canClaim ? 1 : 0, immediate ? 0 : ExpandSeconds);
        ShowExpansion();
        _SignalBus.FireSignal(new BattlePassRewardWidgetVisibleSignal(reward.Id));
    }

    private void ShowExpansion()
    {
        _parts!.Host.Height = CellHeight - ButtonRoom * _expansion.Value;
        _parts.GatherButton.IsActive = _expansion.Value > 0;
    }

    // It fades when the player gets the pass.
    private void ShowLock()
    {
        float unlocked = _BattlePassService.BattlePassAgeFraction;
        _parts!.Lock.IsActive = _RewardDef is { IsPremium: true } && unlocked < 1;
        _parts.Lock.Fade.Alpha = 1 - unlocked;
    }

    private Parts CreateParts()
    {
        var parts = new Parts(
            new InventoryItemHost(InventoryItemWidgetType.Small) { Top = 0, Width = BPCrossRoadSegment.CellWidth, IsLoot = true },
            new Button("Menu/UI/BattlePass/Claim", "check")
            {
                Left = 0, Right = 0, Bottom = 0, Height = ButtonHeight, Clicked = GatherReward,
            },
            new CheckMark { Right = Space.Inner, Top = Space.Inner },
            new PassLock());
        foreach (var part in (Element[])[parts.GatherButton, parts.Host, parts.Tick, parts.Lock, _badge])
            SceneObject.AddChild(part);
        return parts;
    }

    private void GatherReward()
    {
        if (RewardId is not { } id || !_BattlePassService.GetBattlePassRewardAvailable(id) || !_BattlePassService.ClaimBattlePassReward(id))
            return;

        _AudioService.PlaySound2D("RewardReveal");
        StartRoutine(RewardCards.Reveal(_parts!.Host, delay: 0));
    }

    private sealed record Parts(InventoryItemHost Host, Button GatherButton, CheckMark Tick, PassLock Lock);
}
