/*
 * Keeps an edited line as a list of runes, so that the caret steps over a surrogate pair as one
 * letter. Every change to the letters goes through Type, which replaces the span between caret and
 * anchor; deleting is typing an empty text over it. Caret and anchor move only in MoveTo, and
 * Press turns keys into these operations.
 */
using System.Globalization;
using System.Text;

namespace Brakmoor.Engine.Ui;

/// <summary>The state of a line being edited: its letters, the caret, and the selection between caret and anchor.</summary>
public sealed class TextEdit
{
    private readonly List<Rune> _letters = [];
    /// <summary>
    /// Equals the caret when nothing is selected, and may lie on either side of it.
    /// </summary>
    private int _anchor;

    public int Caret { get; private set; }
    public int MaxLength { get; set; } = 100;

    public (int From, int To) Selection => (Math.Min(Caret, _anchor), Math.Max(Caret, _anchor));

    public string Text
    {
        get => Part(0, _letters.Count);
        set
        {
            SelectAll();
            Type(value);
        }
    }

    private string MarkedText => Part(Selection.From, Selection.To);

    /// <summary>Replaces the selection with a text.</summary>
    public void Type(string text)
    {
        var (from, to) = Selection;
        _letters.RemoveRange(from, to - from);
        // Counted after the removal, so replaced letters make room: with 98 letters, 5 of them
        // selected, and a limit of 100, 7 new ones fit. The rest are dropped.
        Rune[] letters = [.. text.EnumerateRunes().Where(IsVisible).Take(MaxLength - _letters.Count)];
        _letters.InsertRange(from, letters);
        MoveTo(from + letters.Length);
    }

    public void MoveTo(int place, bool keepAnchor = false)
    {
        // Callers may step past either end, as Left does at 0.
        Caret = Math.Clamp(place, 0, _letters.Count);
        if (!keepAnchor)
            _anchor = Caret;
    }

    public void SelectAll()
    {
        MoveTo(0);
        MoveTo(_letters.Count, keepAnchor: true);
    }

    public void Press(KeyPress press, Application application)
    {
        switch (press.Key)
        {
            case Key.Left: MoveTo(Caret - 1, press.Shift); break;
            case Key.Right: MoveTo(Caret + 1, press.Shift); break;
            case Key.Home: MoveTo(0, press.Shift); break;
            case Key.End: MoveTo(_letters.Count, press.Shift); break;
            case Key.Backspace: Remove(-1); break;
            case Key.Delete: Remove(1); break;
            case Key.A when press.Control: SelectAll(); break;
            case Key.C or Key.X when press.Control && Caret != _anchor:
                application.Clipboard = MarkedText;
                if (press.Key == Key.X)
                    Type("");
                break;
            case Key.V when press.Control: Type(application.Clipboard); break;
        }
    }

    // Zero-width characters would put the caret out of step with the visible letters.
    private static bool IsVisible(Rune letter) =>
        Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format);

    private void Remove(int step)
    {
        // Without a selection, the neighbouring letter is selected first. At the ends the
        // selection stays empty, so nothing is removed.
        if (Caret == _anchor)
            MoveTo(Caret + step, keepAnchor: true);
        Type("");
    }

    private string Part(int from, int to) => string.Concat(_letters[from..to]);
}
