namespace Brakmoor.Engine.Ui;

/// <summary>A single-line text input. Subclasses draw the background, the caret and the selection.</summary>
public abstract class InputField : Control, IPointerDrag
{
    private readonly TextEdit _edit = new();
    private readonly Element _view;
    private readonly Text _text;
    private readonly float _margin;

    /// <param name="text">Displays the input.</param>
    /// <param name="margin">The left and right margin.</param>
    protected InputField(Text text, float margin)
    {
        _text = text;
        _margin = margin;
        text.IsPlain = true;
        Children = [_view = new Element { Inset = (margin, 0), Clips = true, Flow = Flow.ScrollAcross, Children = [text] }];
    }

    /// <summary>Called when the text changes, by the player or by code.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Enter was pressed.</summary>
    public Action? Entered { get; set; }

    public int MaxLength { get => _edit.MaxLength; set => _edit.MaxLength = value; }

    public string Value
    {
        get => _edit.Text;
        set
        {
            _edit.Text = value;
            Show();
        }
    }

    /// <summary>The caret's distance from the left side of the field.</summary>
    protected float Caret => PlaceOf(_edit.Caret);

    /// <summary>The start and end of the selection, as distances from the left side of the field.</summary>
    protected (float From, float To) Selection => (PlaceOf(_edit.Selection.From), PlaceOf(_edit.Selection.To));

    /// <summary>The next typed letter replaces the whole text.</summary>
    public void SelectAll()
    {
        _edit.SelectAll();
        Show();
    }

    void IPointerDrag.OnDrag(Pointer pointer)
    {
        if (!HasFocus)
            return;

        _edit.MoveTo(LetterAt(pointer), keepAnchor: true);
        Show();
    }

    protected override void OnPress(Pointer pointer)
    {
        TakeFocus();
        _edit.MoveTo(LetterAt(pointer));
        Show();
    }

    protected override void OnText(string text)
    {
        _edit.Type(text);
        Show();
    }

    protected override void OnKey(KeyPress press)
    {
        _edit.Press(press, World.Application);
        Show();
        if (press is { Key: Key.Enter, IsRepeat: false })
            Entered?.Invoke();
    }

    private float PlaceOf(int letter) => _margin + MathX.Clamp(_view.Box.Scroll.X + _text.OffsetOf(letter), 0f, _view.Width);

    private int LetterAt(Pointer pointer) => _text.LetterAt(_text.Box.ToLocal(pointer.Position).X);

    private void Show()
    {
        string before = _text.Value, now = _edit.Text;
        _text.Value = now;
        if (HasFocus)
            KeepCaretInView();
        Redraw();
        if (now != before)
            Changed?.Invoke(now);
    }

    private void KeepCaretInView()
    {
        float caret = _text.OffsetOf(_edit.Caret), room = Math.Max(0, _view.Width);
        float scrolled = Math.Min(-_view.Box.Scroll.X, _text.PreferredWidth - room);
        _view.Box.Scroll = new Vector2(-MathX.Clamp(scrolled, Math.Max(0, caret - room), caret), 0);
    }
}
