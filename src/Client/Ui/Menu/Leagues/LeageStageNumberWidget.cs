/*
 * Shows a stage's Roman numeral and colours it by where the player's rating lies against the
 * stage's range.
 */
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu.Leagues;

/// <summary>The numeral of one stage, shown as past, current or future.</summary>
public sealed class LeageStageNumberWidget : Plate
{
    private readonly Icon _passed;
    private readonly Heading _Number;
    private readonly int _Min, _Max;

    /// <param name="max">The first rating above the stage.</param>
    public LeageStageNumberWidget(int number, int min, int max) : base(Hue.Peat)
    {
        _Min = min;
        _Max = max;
        Width = 96;
        Height = 72;
        Flow = Flow.CentredRow;
        Gap = 4;
        Children = [_passed = new Icon("check", 24) { Colour = Hue.Lichen }, _Number = new Heading { Value = number.ToRomanString() }];
    }

    /// <summary>
    /// False until UpdateState has run for the first time.
    /// </summary>
    public bool IsCurrent { get; private set; }

    public void UpdateState(int rating)
    {
        // The lower bound belongs to the stage and the upper one doesn't. For a stage from 100 to
        // 200, a rating of 199 is current and 200 is past.
        bool isPast = rating >= _Max;
        IsCurrent = rating >= _Min && !isPast;
        _passed.IsActive = isPast;
        Colour = IsCurrent ? Hue.Gorse : isPast ? Hue.Iron : Hue.Peat;
        _Number.Colour = IsCurrent ? Hue.Ink : isPast ? Hue.Bone : Hue.Fog;
    }
}
