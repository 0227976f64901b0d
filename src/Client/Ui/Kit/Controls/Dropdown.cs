/*
 * Shows the chosen line in a closed field and opens a list of all lines on a canvas below it. The
 * list's active flag is the only record of whether it is open, and IsOpen is the way to change it,
 * so that Opened is called. A click on a line goes through Choose, which calls Changed; setting
 * Keys or Chosen from code does not.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>One of several lines, chosen from a list that opens above everything else.</summary>
public sealed class Dropdown : Pressable
{
    /// <summary>
    /// With more than six lines the list stops at 6.5 of them, 338 units, and the rest is reached
    /// by scrolling.
    /// </summary>
    private const float LineHeight = 52, MaxLines = 6.5f;

    private readonly Label _text;
    private readonly Canvas _list;
    private readonly Column _lines;
    private string[] _keys = [];

    public Dropdown(params string[] keys)
    {
        Height = 56;
        Children =
        [
            _text = new Label { Left = 24, Right = 64, ForceCase = CapsMode.None },
            new Icon("down", 26) { Right = 24, Colour = Hue.Fog },
            _list = new Canvas
            {
                Order = 1, IsActive = false, Left = 0, Right = 0, Top = 64,
                Children =
                [
                    new ClickBlocker { Clicked = () => IsOpen = false },
                    new Plate(Hue.Ink) { Cut = 8, Children = [new ScrollView { Inset = Space.Inner, Children = [_lines = new Column()] }] },
                ],
            },
        ];
        // Must come last, as the setter fills the column, sizes the list and writes the caption
        // created above.
        Keys = keys;
    }

    /// <summary>Called when the player selects a line.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>Called when the list opens (true) or closes.</summary>
    public Action<bool>? Opened { get; set; }

    /// <summary>The keys of its lines. Setting them chooses the first.</summary>
    public IReadOnlyList<string> Keys
    {
        get => _keys;
        set
        {
            // Copies the keys, so later changes to the caller's list have no effect here.
            _keys = [.. value];
            _lines.Children = [.. _keys.Select((key, index) => new Line(key) { Clicked = () => Choose(index) })];
            _list.Height = LineHeight * Math.Min(_keys.Length, MaxLines) + Space.Part;
            // Needed even if the index was already 0, because the caption and the check marks must
            // match the new lines.
            Chosen = 0;
        }
    }

    /// <summary>The selected index. Setting it does not call <see cref="Changed"/>.</summary>
    public int Chosen
    {
        get;
        set
        {
            field = value;
            // An index outside the keys, such as -1 or any index of an empty list, clears the
            // caption and checks no line.
            _text.SetLocalized(_keys.ElementAtOrDefault(value) ?? "");
            for (int i = 0; i < _lines.Children.Count; i++)
                _lines.Children[i].Get<Line>()?.IsChosen = i == value;
        }
    }

    public bool IsOpen
    {
        get => _list.IsActive;
        set
        {
            // Keeps Opened from being called when nothing changes.
            if (value == IsOpen)
                return;

            _list.IsActive = value;
            Opened?.Invoke(value);
        }
    }

    protected override void OnClicked()
    {
        IsOpen = !IsOpen;
        base.OnClicked();
    }

    protected override void Draw(Pen pen)
    {
        pen.Plate(pen.Area, Hue.Ink, 8);
        pen.FocusRing(this, 8);
    }

    private void Choose(int index)
    {
        // Selects and closes before reporting, so a Changed handler sees the new index and a
        // closed list. Choosing the current line again is reported too.
        Chosen = index;
        IsOpen = false;
        Changed?.Invoke(index);
    }

    private sealed class Line : Pressable
    {
        private readonly Icon _check;

        public Line(string key)
        {
            Height = LineHeight;
            Children =
            [
                new Body(key) { Left = 16, Right = 64, Lines = 1 },
                _check = new Icon("check", 24) { Right = 16, Colour = Hue.Gorse },
            ];
        }

        public bool IsChosen { set => _check.IsActive = value; }

        protected override void Draw(Pen pen)
        {
            // The check icon also stores whether the line is chosen, and that look takes
            // precedence over focus and hover.
            if (_check.IsActive)
                pen.Plate(pen.Area, Hue.Steel, 8);
            else if (HasFocus || State != ControlState.Normal)
                pen.Plate(pen.Area, Hue.Iron, 8);
        }
    }
}
