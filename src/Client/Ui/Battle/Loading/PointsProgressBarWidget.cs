using Brakmoor.Client.Ui.Kit;

namespace Matchmaking;

/// <summary>Shows progress as a row of player figures that light up from the left.</summary>
public sealed class PointsProgressBarWidget : Row
{
    private static readonly Colour _Active = Hue.Gorse, _Inactive = Hue.Steel;

    private readonly Icon[] _Points;

    public PointsProgressBarWidget(int count)
    {
        _Points = [.. Enumerable.Range(0, count).Select(_ => new Icon("player", 56) { Colour = _Inactive })];
        Flow = Flow.CentredRow;
        Gap = Space.Part;
        Children = [.. _Points];
    }

    /// <param name="progress">From 0 to 1.</param>
    public void Fill(float progress)
    {
        float count = MathF.Round(_Points.Length * progress);
        foreach (var (index, point) in _Points.Index())
            point.Colour = index < count ? _Active : _Inactive;
    }
}
