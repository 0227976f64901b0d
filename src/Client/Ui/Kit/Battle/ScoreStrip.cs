/*
 * Shows each team's points twice, as a number at the outer edge and as a bar beside it, and Show
 * updates both together. The bars span 112 to 448 and 624 to 960 of the 1072 units, which leaves
 * 176 free in the middle.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>The points of both teams, whose bars grow towards each other and leave room for the time.</summary>
public sealed class ScoreStrip : Plate
{
    private readonly Count _ours, _theirs;
    private readonly Bar _ourBar, _theirBar;

    public ScoreStrip() : base(Hue.OverBattle)
    {
        Width = 1072;
        Height = 64;
        CatchesPointer = false;
        Children =
        [
            _ours = new Count { Left = 0, Width = 96, Align = 1, Colour = Hue.Ally },
            _ourBar = new Bar(Hue.Ally) { Left = 112, Width = 336, Height = 32 },
            _theirBar = new Bar(Hue.Enemy) { Right = 112, Width = 336, Height = 32, IsMirrored = true },
            _theirs = new Count { Right = 0, Width = 96, Colour = Hue.Enemy },
        ];
    }

    public void Show(int ours, int theirs, int toWin)
    {
        _ours.Number = ours;
        _theirs.Number = theirs;
        // The float makes this a fraction, such as 150 of 600 = .25, and the minimum of 1 prevents
        // a division by zero.
        _ourBar.Value = ours / Math.Max(1f, toWin);
        _theirBar.Value = theirs / Math.Max(1f, toWin);
    }
}
