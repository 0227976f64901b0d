using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Brakmoor.Engine.Ui;

/// <param name="First">Its first glyph.</param>
/// <param name="Start">Where it begins in the text.</param>
internal readonly record struct TextLine(int First, int Count, float Width, int Start);

/// <summary>Breaks a text into lines. All measures are fractions of the text size.</summary>
internal sealed class TextLayout
{
    public const float MinShrink = .85f;

    /// <summary>French writes these after a blank, but they never begin a line.</summary>
    private const string ClosingMarks = "?!:;»…";

    /// <summary>What may not begin or end a line in scripts without blanks.</summary>
    private const string NeverFirst = "、。，．！？：・）」』】％ーっゃゅょァィゥェォッャュョ", NeverLast = "（「『【", PhraseEnds = "、。，．！？：）」』】";

    /// <summary>The first of the scripts without blanks, where a line may break between almost any two letters.</summary>
    private const int FirstIdeograph = 0x2E80;

    private static readonly float[] Shrinks = [1, .925f, MinShrink];

    private readonly List<Letter> _letters = [];
    private readonly List<PlacedGlyph> _glyphs = [];
    private readonly Stack<Colour> _colours = [];
    private bool _hasIdeographs, _keepsPhrases;

    public List<TextLine> Lines { get; } = new(capacity: 1);

    /// <summary>The width without any wrapping.</summary>
    public float NaturalWidth { get; private set; }

    /// <summary>How much smaller the text is drawn to fit, <see cref="MinShrink"/> at least.</summary>
    public float Shrink { get; private set; } = 1;

    public bool IsCut { get; private set; }

    public bool IsWordSplit { get; private set; }

    /// <summary>Whether small letters were turned into capitals.</summary>
    public bool HasForcedCapitals { get; private set; }

    public int LetterCount => _letters.Count;

    public float PlaceOf(int letter)
    {
        float place = 0;
        for (int i = 0; i < Math.Min(letter, _letters.Count); i++)
            place += _letters[i].Advance;
        return place;
    }

    public ReadOnlySpan<PlacedGlyph> Glyphs(TextLine line) => CollectionsMarshal.AsSpan(_glyphs).Slice(line.First, line.Count);

    public void Read(string text, TextStyle style, bool isPlain, CapsMode caps, KeyLabels keyLabels)
    {
        HasForcedCapitals = false;
        _letters.Clear();
        _colours.Clear();
        _hasIdeographs = false;
        _letters.EnsureCapacity(text.Length);
        _glyphs.EnsureCapacity(text.Length);
        int boldness = 0;
        for (int i = 0, used; i < text.Length; i += used)
        {
            var weight = boldness > 0 ? Weight.Bold : style.Weight;
            if (!isPlain && Markup.TryRead(text.AsSpan(i), style, out var tag, out used))
            {
                Follow(tag, ref boldness);
                if (tag.Kind == MarkupKind.Key)
                    foreach (var letter in keyLabels[tag.Key].EnumerateRunes())
                        AddInCase(caps, i, letter, style, weight);
                continue;
            }

            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out used);
            if (rune.Value != '\r' && Rune.GetUnicodeCategory(rune) != UnicodeCategory.Format)
                AddInCase(caps, i, rune, style, weight);
        }

        Break(float.PositiveInfinity, int.MaxValue);
        NaturalWidth = 0;
        foreach (var line in Lines)
            NaturalWidth = Math.Max(NaturalWidth, line.Width);
    }

    /// <summary>Fits the text into a width: wraps it, then shrinks it, and at last cuts it off. A word is split only if shrinking does not help.</summary>
    public void Fit(float width, int maxLines, Glyph ellipsis)
    {
        width += .001f;   // a box that was made for the text must not come out too narrow
        IsCut = false;
        if (maxLines == 1)
        {
            Shrink = MathX.Clamp(width / NaturalWidth, MinShrink, 1f);
            if (Break(width / Shrink, 1))
                return;
        }
        else
        {
            foreach (float shrink in Shrinks)
            {
                Shrink = shrink;
                if (Break(width / shrink, maxLines) && (!IsWordSplit || shrink == Shrinks[^1]))
                {
                    KeepPhrases(width / shrink);
                    return;
                }
            }
        }
        IsCut = true;
        CutOff(width / Shrink, ellipsis);
    }

    private void Follow(MarkupTag tag, ref int boldness)
    {
        switch (tag.Kind)
        {
            case MarkupKind.Bold: boldness++; break;
            case MarkupKind.EndBold: boldness = Math.Max(0, boldness - 1); break;
            case MarkupKind.Colour: _colours.Push(tag.Colour); break;
            case MarkupKind.EndColour: _colours.TryPop(out _); break;
        }
    }

    // One rule serves all of the game's languages: only ß has no capital of its own.
    private void AddInCase(CapsMode caps, int index, Rune rune, TextStyle style, Weight weight)
    {
        bool isSharpS = caps == CapsMode.Upper && rune.Value == 'ß';
        var cased = caps switch
        {
            CapsMode.Upper => isSharpS ? new Rune('S') : Rune.ToUpperInvariant(rune),
            CapsMode.Lower => Rune.ToLowerInvariant(rune),
            _ => rune,
        };
        HasForcedCapitals |= caps == CapsMode.Upper && cased != rune;
        Add(index, cased, style, weight);
        if (isSharpS)
            Add(index, cased, style, weight);
    }

    private void Add(int index, Rune rune, TextStyle style, Weight weight)
    {
        var glyph = style.Family.Find(Rune.IsControl(rune) ? ' ' : rune.Value, weight);
        float advance = style.HasTabularDigits && rune.Value is >= '0' and <= '9' ? style.Family.Find('0', weight).Advance : glyph.Advance;
        Colour? colour = _colours.TryPeek(out var marked) ? marked : null;
        _hasIdeographs |= rune.Value >= FirstIdeograph;
        _letters.Add(new Letter(index, rune.Value, glyph, rune.Value == '\n' ? 0 : advance + style.Track, colour));
    }

    // Moves the breaks of a text without blanks to where a phrase begins, unless that takes more lines.
    private void KeepPhrases(float width)
    {
        int lines = Lines.Count;
        if (lines < 2 || !_hasIdeographs)
            return;

        _keepsPhrases = true;
        bool fits = Break(width, lines);
        _keepsPhrases = false;
        if (!fits)
            Break(width, lines);
    }

    // Returns true if all letters fit.
    private bool Break(float width, int maxLines)
    {
        _glyphs.Clear();
        Lines.Clear();
        IsWordSplit = false;
        int next = 0;
        while (next < _letters.Count && Lines.Count < maxLines)
            next = AddLine(next, maxLines == 1 ? float.PositiveInfinity : width);
        return next >= _letters.Count && (maxLines > 1 || Lines.Count == 0 || Lines[0].Width <= width);
    }

    // Adds letters until the width is used up. Returns the index at which the next line starts.
    private int AddLine(int first, float width)
    {
        float x = 0, widthAtBreak = 0;
        int end = first, breakAt = -1;
        bool isPhraseFound = false;
        for (; end < _letters.Count && _letters[end].Rune != '\n'; end++)
        {
            var letter = _letters[end];
            if (end > first && CanBreakBefore(end))
            {
                bool isPhrase = _keepsPhrases && StartsPhrase(end);
                if (isPhrase || !isPhraseFound)
                    (breakAt, widthAtBreak) = (end, x);
                isPhraseFound |= isPhrase;
            }
            if (x + letter.Advance > width && !letter.IsBlank && end > first)
            {
                if (breakAt > 0)
                    (end, x) = (breakAt, widthAtBreak);
                else
                    IsWordSplit = true;
                break;
            }
            x += letter.Advance;
        }

        int last = end;
        while (last > first && _letters[last - 1].IsBlank)
            x -= _letters[--last].Advance;
        Place(first, last, x);
        return end < _letters.Count && _letters[end].Rune == '\n' ? end + 1 : end;
    }

    private void Place(int first, int end, float width)
    {
        Lines.Add(new TextLine(_glyphs.Count, end - first, width, _letters[first].Index));
        float x = 0;
        foreach (var letter in CollectionsMarshal.AsSpan(_letters)[first..end])
        {
            _glyphs.Add(new PlacedGlyph(letter.Glyph, x + (letter.Advance - letter.Glyph.Advance) / 2, letter.Colour));
            x += letter.Advance;
        }
    }

    private void CutOff(float width, Glyph ellipsis)
    {
        if (Lines.Count == 0)
            return;

        var line = Lines[^1];
        int count = line.Count;
        while (count > 0 && _glyphs[line.First + count - 1].X + _glyphs[line.First + count - 1].Glyph.Advance + ellipsis.Advance > width)
            count--;
        _glyphs.RemoveRange(line.First + count, line.Count - count);
        float x = count == 0 ? 0 : _glyphs[^1].X + _glyphs[^1].Glyph.Advance;
        _glyphs.Add(new PlacedGlyph(ellipsis, x, null));
        Lines[^1] = line with { Count = count + 1, Width = x + ellipsis.Advance };
    }

    private bool CanBreakBefore(int index)
    {
        int before = _letters[index - 1].Rune, after = _letters[index].Rune;
        bool isAfterHyphen = before == '-' && index > 1 && Rune.IsLetterOrDigit(new Rune(_letters[index - 2].Rune));   // not in "--data"
        if (before == ' ' || isAfterHyphen)
            return !ClosingMarks.Contains((char)after);

        return before >= FirstIdeograph && after >= FirstIdeograph && !NeverLast.Contains((char)before) && !NeverFirst.Contains((char)after);
    }

    // Japanese phrases end in hiragana and rarely begin with it. The honorific prefixes belong to what follows.
    private bool StartsPhrase(int index)
    {
        int before = _letters[index - 1].Rune, after = _letters[index].Rune;
        return before is ' ' or '-' || PhraseEnds.Contains((char)before)
            || (IsHiragana(before) && !IsHiragana(after) && before is not ('お' or 'ご'));
    }

    private static bool IsHiragana(int rune) => rune is >= 0x3041 and <= 0x309F;

    private readonly record struct Letter(int Index, int Rune, Glyph Glyph, float Advance, Colour? Colour)
    {
        public bool IsBlank => Rune == ' ';
    }
}
