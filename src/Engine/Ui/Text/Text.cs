namespace Brakmoor.Engine.Ui;

/// <summary>
/// Text on a canvas, either localised by key or set verbatim through <see cref="Value"/>.
/// It is centred vertically by its cap height, so that the texts and icons of a row line up.
/// </summary>
public class Text : Graphic, IContent, ITinted
{
    /// <summary>Reference units.</summary>
    private const float HaloBlur = 3;

    private readonly TextLayout _layout = new();
    private string _key = "", _value = "";
    private object[] _values = [];
    private object? _edition;
    private float _size, _fittedWidth = -1;
    private bool _isRead;

    public Text(TextStyle style, string key = "", params object[] values)
    {
        Style = style;
        SetLocalized(key, values);
    }

    public TextStyle Style { get; set => Reread(ref field, value); }
    public Colour Colour { get; set => Restyle(ref field, value); } = Colour.White;

    /// <summary>The colour of a soft shadow around the letters, for words on a picture.</summary>
    public Colour? Halo { get; set => Restyle(ref field, value); }

    /// <summary>0 aligns left, 0.5 centres, 1 aligns right.</summary>
    public float Align { get; set => Restyle(ref field, value); }

    /// <summary>The max number of lines; 0 is unlimited.</summary>
    public int Lines { get; set => Reread(ref field, value); } = 1;

    /// <summary>Shows markup as it is written; for the names and messages of other players.</summary>
    public bool IsPlain { get; set => Reread(ref field, value); }

    /// <summary>Changes how the letters are drawn, but not <see cref="Value"/>. It has no effect on plain text.</summary>
    public CapsMode ForceCase { get; set => Reread(ref field, value); }

    /// <summary>The text as it is written.</summary>
    public string Value
    {
        get
        {
            Translate();
            return _value;
        }
        set
        {
            _key = "";
            _values = [];
            Reread(ref _value, value);
        }
    }

    /// <summary>Shows a whole number with thousands separators. Setting the same value again is free.</summary>
    public long Number { set => SetNumber(Language.Amount, value); }

    /// <summary>The width that it takes without wrapping or shrinking.</summary>
    public float PreferredWidth
    {
        get
        {
            Read();
            return _layout.NaturalWidth * _size;
        }
    }

    private Language Language => (HasObject ? SceneObject.World?.Screen.Language : null) ?? Language.None;

    private float LineHeight => Style.Size * Style.LineHeight * _layout.Shrink;

    /// <summary>Whether its end is replaced by an ellipsis at the present width.</summary>
    public bool IsCut
    {
        get
        {
            Fit(Box.Size.X);
            return _layout.IsCut;
        }
    }

    /// <summary>Whether a word is too long for a line at the present width.</summary>
    public bool IsWordSplit
    {
        get
        {
            Fit(Box.Size.X);
            return _layout.IsWordSplit;
        }
    }

    /// <summary>Shows the text of a key, formatted with these values.</summary>
    public void SetLocalized(string key, params object[] values)
    {
        if (key == "")
        {
            Value = "";
            return;
        }

        _key = key;
        _values = values;
        _edition = null;
        Resize();
    }

    /// <summary>
    /// Shows the text of a key with one number in it. Costs nothing while both stay the same, and little when they change.
    /// </summary>
    public void SetNumber(string key, double number)
    {
        if (_values is not [Figure figure])
        {
            SetLocalized(key, new Figure { Value = number });
        }
        else if (key != _key || number != figure.Value)
        {
            figure.Value = number;
            SetLocalized(key, _values);
        }
    }

    /// <summary>Where in <see cref="Value"/> each line begins, at the present width.</summary>
    public int[] LineStarts()
    {
        Fit(Width);
        return [.. _layout.Lines.Select(line => line.Start)];
    }

    /// <summary>Returns the x offset of a letter in a one-line text; the letter count gives the end.</summary>
    public float OffsetOf(int letter)
    {
        Read();
        return _layout.PlaceOf(letter) * _size;
    }

    /// <summary>Returns the index of the letter that starts nearest to an x offset.</summary>
    public int LetterAt(float place)
    {
        Read();
        int letter = 0;
        while (letter < _layout.LetterCount && (OffsetOf(letter) + OffsetOf(letter + 1)) / 2 < place)
            letter++;
        return letter;
    }

    float IContent.Measure(int axis, float width)
    {
        if (axis == 0)
            return PreferredWidth;

        Fit(width);
        return Math.Max(1, _layout.Lines.Count) * LineHeight;
    }

    protected override void Draw(Pen pen)
    {
        Fit(pen.Area.Width);
        if (Halo is { } halo)
        {
            DrawLines(pen, halo.Fade(Colour.Opacity), HaloBlur, drop: 1);
            DrawLines(pen, halo.Fade(Colour.Opacity), HaloBlur, drop: 2);
        }
        DrawLines(pen, Colour, blur: 0, drop: 0);
    }

    private void DrawLines(Pen pen, Colour colour, float blur, float drop)
    {
        float size = _size * _layout.Shrink;
        float baseLine = pen.Area.Centre.Y + (_layout.Lines.Count - 1) * LineHeight / 2 - TextStyle.CapitalHeight / 2 * size - drop;
        foreach (var line in _layout.Lines)
        {
            float x = (pen.Area.Width - line.Width * size) * Align;
            pen.Letters(_layout.Glyphs(line), new Vector2(x, baseLine), size, colour, blur);
            baseLine -= LineHeight;
        }
    }

    // Keys are resolved lazily, because a text is built before it is added to a world.
    private void Translate()
    {
        if (_edition == Language.Edition)
            return;

        _edition = Language.Edition;
        if (_key != "")
            _value = _values.Length == 0 ? Language.Get(_key) : Language.Format(_key, _values);
        _isRead = false;
    }

    private void Reread<T>(ref T field, T value)
    {
        if (Reshape(ref field, value))
            _isRead = false;
    }

    private void Read()
    {
        Translate();
        if (_isRead)
            return;

        _isRead = true;
        _fittedWidth = -1;
        _layout.Read(_value, Style, IsPlain, IsPlain ? CapsMode.None : ForceCase, Language.KeyLabels);
        _size = _layout.HasForcedCapitals ? Style.Size * Style.CapitalsSize : Style.Size;
    }

    private void Fit(float width)
    {
        Read();
        if (_fittedWidth == width)
            return;

        _fittedWidth = width;
        _layout.Fit(width / _size, Lines == 0 ? int.MaxValue : Lines, Style.Family.Find('…', Style.Weight));
    }
}
