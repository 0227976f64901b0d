using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>A bar with the number of shards collected and the number needed.</summary>
public sealed class ShardProgress : Element
{
    private readonly Bar _bar = new(Hue.Bone) { Height = 16, Track = Hue.Ink };
    private readonly Note _text = new() { Colour = Hue.Fog };

    /// <param name="isStacked">Puts the numbers above the bar instead of beside it.</param>
    public ShardProgress(bool isStacked = false)
    {
        Flow = isStacked ? Flow.Column : Flow.Row;
        Gap = isStacked ? 2 : Space.Inner;
        Height = isStacked ? 48 : 32;
        Children = isStacked ? [_text, _bar] : [_bar, _text];
        _bar.Grow = isStacked ? 0 : 1;
    }

    /// <summary>The colour of the bar's empty part.</summary>
    public Colour Track { init => _bar.Track = value; }

    public void Show(int count, int required, int rarity)
    {
        bool isComplete = count >= required;
        _bar.Value = isComplete ? 1 : (float)count / required;
        _bar.Colour = isComplete ? Hue.Success : Hue.Rarity(rarity).Main;
        _text.Value = $"<color={(isComplete ? "lichen" : "bone")}>{count.ToSpacedString()}</color> / {required.ToSpacedString()}";
    }
}
