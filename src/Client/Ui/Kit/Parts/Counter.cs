/*
 * Shows an icon, an amount and an optional plus button. Value holds the true amount at once, even
 * while RunTo animates the number on screen; OnUpdate moves that number along the glide, and Show
 * records what was written last.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>How much the player owns of one kind of goods.</summary>
public class Counter : Plate
{
    private readonly Amount _amount;
    private readonly IconButton _more;
    private Glide _run;
    private long _start, _shown;

    public Counter(string goods, Action? more = null) : base(Hue.OverHangar)
    {
        Height = 56;
        Flow = Flow.Row;
        Gap = 12;
        Children =
        [
            new Icon(goods, 34) { Colour = Hue.Goods(goods) },
            _amount = new Amount(),
            _more = new IconButton("plus", 40),
        ];
        // Set after Children, because the setter uses the button created there.
        AddClicked = more;
    }

    public Text Caption => _amount;

    /// <summary>The plus button's action; null hides the button.</summary>
    public Action? AddClicked
    {
        set
        {
            _more.Clicked = value;
            _more.IsActive = value != null;
            Padding = new Edges(Space.Part, 0, value == null ? Space.Part : Space.Inner, 0);
        }
    }

    public long Value
    {
        get;
        set
        {
            field = value;
            _run.JumpTo(1);
            Show(value);
        }
    }

    /// <summary>Counts up or down to an amount.</summary>
    public void RunTo(long value)
    {
        // Saved first, because the Value setter overwrites _shown. Starting from the number on
        // screen lets a new run take over in the middle of another without a jump.
        long start = _shown;
        Value = value;
        Show(start);
        _start = start;
        _run.JumpTo(0);
        _run.To(1, Motion.Grow);
    }

    protected override void OnUpdate()
    {
        // From 100 to 300, a glide at .25 shows 150. The product is computed in double, as float
        // would round large amounts; the end shows Value itself.
        if (_run.Step(Clock.RealDelta))
            Show(_run.Value < 1 ? _start + (long)((Value - _start) * (double)_run.Value) : Value);
    }

    protected virtual void Write(Text text, long amount) => text.Number = amount;

    private void Show(long amount)
    {
        _shown = amount;
        Write(_amount, amount);
    }
}
