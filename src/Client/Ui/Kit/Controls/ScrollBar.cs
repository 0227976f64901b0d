/*
 * Draws a thumb for the visible part of a ScrollView and writes the pointer's position back to
 * that view. The list owns the scroll position; the bar keeps a copy of offset and range to notice
 * changes. Draw and Follow share ThumbLength, so the thumb is grabbed where it is drawn.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>Shows which part of a list is in view, and moves it.</summary>
public sealed class ScrollBar : Graphic, IPointerDown, IPointerDrag
{
    private const float Thickness = 8, ShortestThumb = 64;

    private readonly ScrollView _list;
    private (float Offset, float Range) _shown;

    public ScrollBar(ScrollView list)
    {
        _list = list;
        if (list.IsHorizontal)
            Height = Thickness;
        else
            Width = Thickness;
    }

    private int Along => _list.IsHorizontal ? 0 : 1;

    void IPointerDown.OnPointerDown(Pointer pointer) => Follow(pointer);

    void IPointerDrag.OnDrag(Pointer pointer) => Follow(pointer);

    protected override void OnLateUpdate() => Restyle(ref _shown, (_list.Offset, _list.Range));

    protected override void Draw(Pen pen)
    {
        if (_list.Range == 0)
            return;

        float track = pen.Area.Size[Along], length = ThumbLength(track), at = (track - length) * _list.NormalizedPosition;
        pen.Plate(pen.Area, Hue.Slate, 0, 4);
        pen.Plate(_list.IsHorizontal ? pen.Area.LeftStrip(length).Move(at, 0) : pen.Area.BottomStrip(length).Move(0, at), Hue.Fog, 0, 4);
    }

    /// <summary>
    /// With a track of 400, a view of 600 and a range of 1800, the thumb is 400 * 600 / 2400 = 100.
    /// A range of 5400 would give 40, which is raised to 64.
    /// </summary>
    private float ThumbLength(float track) => Math.Max(ShortestThumb, track * _list.ViewLength / (_list.ViewLength + _list.Range));

    // The middle of the thumb goes where the pointer is.
    private void Follow(Pointer pointer)
    {
        if (_list.IsLocked)
            return;

        float track = Box.Size[Along], length = ThumbLength(track);
        _list.NormalizedPosition = (Box.ToLocal(pointer.Position)[Along] - length / 2) / (track - length);
    }
}
