namespace Brakmoor.Client.Ui.Kit;

/// <summary>How much the player owns of one kind of goods.</summary>
public sealed class Counter : Plate
{
    private readonly Amount _amount;
    private Glide _shown;

    public Counter(string goods, Action? more = null) : base(Hue.OverHangar)
    {
        Height = 56;
        Flow = Flow.Row;
        Gap = 12;
        Padding = new Edges(Space.Part, 0, more == null ? Space.Part : Space.Inner, 0);
        Children =
        [
            new Icon(goods, 34) { Colour = Hue.Goods(goods) },
            _amount = new Amount(),
            new IconButton("plus", 40) { IsActive = more != null, Clicked = more },
        ];
    }

    public int Value { get; set { field = value; _shown.JumpTo(value); _amount.Number = value; } }

    /// <summary>Runs to an amount before the player's eyes.</summary>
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
