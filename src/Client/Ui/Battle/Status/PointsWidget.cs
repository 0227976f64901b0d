using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The points of both teams on their way to the limit, and the time that is left between them.</summary>
public sealed class PointsWidget : Element
{
    private readonly ScoreStrip _strip = new();
    private readonly TeamPoints _points;

    public PointsWidget(TeamPoints points)
    {
        _points = points;
        Flow = Flow.Row;
        Children = [_strip, new GameTimeWidget { IsFree = true }];
    }

    protected override void OnLateUpdate() => _points.ShowOn(_strip);
}
