using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The name in a card's foot. One that is too long for a line takes two tight ones; a long word gets smaller.</summary>
internal sealed class CardName : Text
{
    private const float TightLineHeight = 1.05f;

    /// <summary>The smallest size of a long word, as a fraction of that of two lines.</summary>
    private const float MinWordSize = .6f;

    private readonly TextStyle _oneLine, _twoLines;

    public CardName(TextStyle style, float twoLineSize) : base(style)
    {
        _oneLine = style;
        _twoLines = style with { Size = twoLineSize, LineHeight = TightLineHeight };
        Colour = Hue.Bone;
        ForceCase = CapsMode.Upper;
        Box.SizeChanged += FitLines;
    }

    public void Show(string nameKey)
    {
        SetLocalized(nameKey);
        FitLines();
    }

    // The language may have changed since.
    protected override void OnEnabled() => FitLines();

    private void FitLines()
    {
        Style = _oneLine;
        Lines = 1;
        if (!IsCut)
            return;

        Style = _twoLines;
        Lines = 2;
        if (!IsWordSplit)
            return;

        Lines = 1;
        Style = _twoLines with { Size = _twoLines.Size * MathF.Max(Box.Size.X / PreferredWidth, MinWordSize) };
    }
}
