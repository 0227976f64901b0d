using MorvelLib.SharedLogic.Modules;
using QV.UI.Markers;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One level of the rewards track: the free reward, the milestone, the buy button and the premium reward.</summary>
public sealed class BPCrossRoadSegment : Element
{
    public const float CellWidth = 200;

    private readonly BPPointsMarkerWidget _milestone;

    public BPCrossRoadSegment(BattlePassLevelDef levelDef)
    {
        LevelDef = levelDef;
        Width = CellWidth;
        Children =
        [
            NormalReward = new BPRewardMarkerWidget { Top = 48 },
            _milestone = new BPPointsMarkerWidget(levelDef) { Top = 332 },
            new BPPurchasePointsMarkerWidget(levelDef.Level) { Left = 0, Right = 0, Top = 392, Height = 40 },
            PremiumReward = new BPRewardMarkerWidget { Top = 496 },
        ];
    }

    public BattlePassLevelDef LevelDef { get; }
    public BPRewardMarkerWidget NormalReward { get; }
    public BPRewardMarkerWidget PremiumReward { get; }

    /// <summary>A missing reward leaves its cell out.</summary>
    public void Initialize(BattlePassRewardDef? normalRewardDef, BattlePassRewardDef? premiumRewardDef)
    {
        NormalReward.Setup(normalRewardDef);
        PremiumReward.Setup(premiumRewardDef);
    }

    /// <summary>Shows whether the bar's fill has passed this level.</summary>
    public void SetGathered(bool gathered, bool immediate)
    {
        _milestone.SetReached(gathered, immediate);
        NormalReward.IsReached = PremiumReward.IsReached = gathered;
    }
}
