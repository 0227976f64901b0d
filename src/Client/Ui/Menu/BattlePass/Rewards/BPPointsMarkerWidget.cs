using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Markers;

/// <summary>A milestone of the rewards track: its level and the experience that it requires.</summary>
public sealed class BPPointsMarkerWidget : Plate
{
    public const float MilestoneWidth = 160;

    private readonly Text _level, _points;
    private readonly Icon _waymark;
    private Glide _reached;

    public BPPointsMarkerWidget(BattlePassLevelDef level) : base(Hue.Iron)
    {
        Width = MilestoneWidth;
        Height = 56;
        Flow = Flow.CentredRow;
        Gap = 6;
        Children =
        [
            _level = new Heading { Number = level.Level },
            _waymark = new Icon("waymark", 20),
            _points = new Note { Number = level.RequiredXP },
        ];
    }

    public void SetReached(bool isReached, bool immediate)
    {
        _reached.To(isReached ? 1 : 0, immediate ? 0 : Motion.Rise);
        Tint();
    }

    protected override void OnUpdate()
    {
        if (_reached.Step(Clock.RealDelta))
            Tint();
    }

    private void Tint()
    {
        Colour = Colour.Mix(Hue.Iron, Hue.Bone, _reached.Value);
        _level.Colour = Colour.Mix(Hue.Bone, Hue.Ink, _reached.Value);
        _points.Colour = _waymark.Colour = Colour.Mix(Hue.Fog, Hue.Ink, _reached.Value);
    }
}
