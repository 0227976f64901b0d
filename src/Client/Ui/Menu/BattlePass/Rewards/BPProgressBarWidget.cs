using Brakmoor.Client.Ui.Kit;
using QV.UI.Markers;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The bar along the rewards track. It marks each segment as reached when its fill passes the segment's centre.</summary>
public sealed class BPProgressBarWidget : Graphic
{
    private const float _FillDamping = 7, Tolerance = .0001f;

    private IReadOnlyList<BPCrossRoadSegment> _CrossRoadSegments = [];
    private int _passedCount;

    /// <summary>0 to 1 along the whole track.</summary>
    public float Fill { get; private set => Restyle(ref field, value); }

    public float TargetFill { get; private set; }

    private float MilestoneReach => BPPointsMarkerWidget.MilestoneWidth / 2 / Width;

    public void Initialize(IReadOnlyList<BPCrossRoadSegment> segments) => _CrossRoadSegments = segments;

    public void SetExperience(int experience) => TargetFill = GetFillAmount(experience);

    public void ResetRewardsAndExp()
    {
        Fill = TargetFill = 0;
        _passedCount = 0;
        foreach (var segment in _CrossRoadSegments)
            segment.SetGathered(false, immediate: true);
    }

    /// <summary>The fill runs between two milestones, and jumps across a milestone when it is reached.</summary>
    public float GetFillAmount(int points)
    {
        float from = 0;
        int fromPoints = 0;
        foreach (var segment in _CrossRoadSegments)
        {
            int required = segment.LevelDef.RequiredXP;
            if (required > points)
                return MathX.Lerp(from, CentreOf(segment) - MilestoneReach, MathX.InverseLerp(fromPoints, required, points));

            from = CentreOf(segment) + MilestoneReach;
            fromPoints = required;
        }

        return 1;
    }

    protected override void Draw(Pen pen)
    {
        pen.Fill(pen.Area, Hue.Iron);
        pen.Fill(pen.Area.LeftStrip(pen.Area.Width * Fill), Hue.Gorse);
    }

    protected override void OnLateUpdate()
    {
        if (Math.Abs(TargetFill - Fill) < Tolerance)
            return;

        Fill = MathX.Lerp(Fill, TargetFill, MathX.Clamp01(Clock.RealDelta * _FillDamping));
        while (_passedCount < _CrossRoadSegments.Count && CentreOf(_CrossRoadSegments[_passedCount]) < Fill)
            _CrossRoadSegments[_passedCount++].SetGathered(true, immediate: false);
    }

    private float CentreOf(Element segment) => Box.ToLocal(segment.Box.ScreenRect.Centre).X / Width;
}
