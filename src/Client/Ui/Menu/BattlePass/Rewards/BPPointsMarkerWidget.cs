using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Markers;

/// <summary>A milestone of the rewards track: its level and the experience that it requires.</summary>
public sealed class BPPointsMarkerWidget : QVScreenSpaceMarkerWidget<BPPointsMarkerData>
{
    public const float MilestoneWidth = 160, MilestoneHeight = 56;

    private readonly Plate _plate;
    private readonly Text _level, Text;
    private readonly Icon _waymark;

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/{nameof(BPPointsMarkerWidget)}")]
    public BPPointsMarkerWidget()
    {
        Width = MilestoneWidth;
        Height = MilestoneHeight;
        Children =
        [
            _plate = new Plate(Hue.Iron)
            {
                Inset = 0, Flow = Flow.CentredRow, Gap = 6,
                Children = [_level = new Heading(), _waymark = new Icon("waymark", 20), Text = new Note()],
            },
        ];
    }

    protected override void HandleData(BPPointsMarkerData data)
    {
        _level.Number = data.Level;
        Text.Number = data.RequiredPoints;
        _plate.Colour = Colour.Mix(Hue.Iron, Hue.Bone, data.CompleteAnimationFraction);
        _level.Colour = Colour.Mix(Hue.Bone, Hue.Ink, data.CompleteAnimationFraction);
        Text.Colour = _waymark.Colour = Colour.Mix(Hue.Fog, Hue.Ink, data.CompleteAnimationFraction);
    }
}
