using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Markers;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One level of the rewards track: the places of the free reward, the milestone, the buy button and the premium reward.</summary>
public sealed class BPCrossRoadSegment : Element
{
    public const float CellWidth = 200;

    private readonly MarkerProvider[] _markers;

    public BPCrossRoadSegment(BattlePassLevelDef levelDef)
    {
        LevelDef = levelDef;
        Width = CellWidth;
        Components = [InterpolatorDriver];
        _markers =
        [
            Place(new BPRewardMarkerProvider(this, isPremium: false), top: 48, BPRewardMarkerWidget.CellHeight),
            Place(new BPPointsMarkerProvider(this), top: 332, BPPointsMarkerWidget.MilestoneHeight),
            Place(new BPPurchasePointsMarkerProvider(this), top: 392, BPPurchasePointsMarkerWidget.ButtonHeight),
            Place(new BPRewardMarkerProvider(this, isPremium: true), top: 496, BPRewardMarkerWidget.CellHeight),
        ];
    }

    /// <summary>Raised when its rewards have changed.</summary>
    public event Action? OnInitialize;

    public BattlePassLevelDef LevelDef { get; }
    public BattlePassRewardDef? NormalRewardDef { get; private set; }
    public BattlePassRewardDef? PremiumRewardDef { get; private set; }

    /// <summary>Its fraction is 1 once the bar's fill has passed this level.</summary>
    public UIInterpolatorDriver InterpolatorDriver { get; } = new UICurveInterpolationDriver { TransitionTime = Motion.Rise };

    /// <summary>Whether it is in view. Its markers come and go in the same frame.</summary>
    public bool IsInView
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            foreach (var marker in _markers)
                marker.UpdateProvider();
        }
    }

    public void Initialize(BattlePassRewardDef? normalRewardDef, BattlePassRewardDef? premiumRewardDef)
    {
        NormalRewardDef = normalRewardDef;
        PremiumRewardDef = premiumRewardDef;
        OnInitialize?.Invoke();
    }

    public void SetGathered(bool gathered, bool immediate)
    {
        InterpolatorDriver.SetTargetFraction(gathered ? 1 : 0);
        if (immediate)
            InterpolatorDriver.SnapToTarget();
    }

    protected override void OnDisabled() => InterpolatorDriver.SnapToTarget();

    private MarkerProvider Place(MarkerProvider marker, float top, float height)
    {
        SceneObject.AddChild(new Element { Top = top, Width = CellWidth, Height = height, Components = [marker] });
        return marker;
    }
}
