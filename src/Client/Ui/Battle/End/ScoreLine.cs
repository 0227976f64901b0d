/*
 * Shows an icon, a label and a number; Setup stores the target and puts the number at zero, and
 * CountUp then runs it up to the target.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>One line of the player's score.</summary>
public sealed class ScoreLine : Plate
{
    private readonly Count _figure;
    private int _value;

    public ScoreLine(string icon, string key) : base(Hue.Iron)
    {
        Grow = 1;
        Flow = Flow.Row;
        Padding = (24, 0);
        Gap = Space.Part;
        CatchesPointer = false;
        Children = [new Icon(icon, 36) { Colour = Hue.Fog }, new Body(key) { Grow = 1, Lines = 2 }, _figure = new Count()];
    }

    public void Setup(int value)
    {
        _value = value;
        _figure.Number = 0;
    }

    /// <summary>
    /// With a value of 200, an eased part of .25 shows 50. Multiplying as double keeps large values
    /// exact at the end, where a float could round them.
    /// </summary>
    public void CountUp() =>
        StartRoutine(this.Run(2 * Motion.Grow, part => _figure.Number = (long)Math.Round(_value * (double)Ease.Out(part))));
}
