namespace Brakmoor.Client.Ui.Kit;

/// <summary>How much the player owns of one kind of goods.</summary>
public class Counter : Plate
{
    private readonly Amount _amount;
    private readonly IconButton _more;
    private Glide _shown;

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
        AddClicked = more;
    }

    /// <summary>The amount's text, for code that sets it directly.</summary>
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

    public int Value { get; set { field = value; _shown.JumpTo(value); _amount.Number = value; } }

    /// <summary>Animates to an amount.</summary>
    public void RunTo(int value)
    {
        float from = _shown.Value;
        Value = value;
        _shown.JumpTo(from);
        _shown.To(value, Motion.Grow);
        _amount.Number = (long)from;
    }

    protected override void OnUpdate()
    {
        if (_shown.Step(Clock.RealDelta))
            _amount.Number = _shown.Value == Value ? Value : (long)_shown.Value;   // a float loses the last digits of a large amount
    }
}
