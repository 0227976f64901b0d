using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Both teams' progress towards the points limit, with the remaining time between them.</summary>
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
