/*
 * Takes its size from the target in Follow, while the looping phase drives both the pointer's dip
 * and the outer frame's spread.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>A pointer that clicks, and a frame around its target.</summary>
public sealed class ClickGesture : GestureHint
{
    private const float PointerDrop = 92;

    private readonly Frames _frames;
    private readonly Image _pointer;

    public ClickGesture() : base(96, 96) => Children =
    [
        _frames = new Frames(),
        _pointer = new Image(GesturePictures.Pointer) { Right = -48, Bottom = -PointerDrop },
    ];

    protected override void Follow(Rect target)
    {
        // The target is in screen pixels and Width and Height are not, so 200 pixels at a scale of
        // 2 become 100.
        var size = target.Size / Box.LossyScale.X;
        // Differences of half a unit or less are ignored, so that rounding does not resize the
        // element every frame.
        if (Vector2.Distance(size, Box.Size) > .5f)
            (Width, Height) = (size.X, size.Y);
        base.Follow(target);

        // At the lower edge of the screen the pointer moves up, so that it stays in view.
        float bottom = Math.Max(-PointerDrop, -target.Bottom / Box.LossyScale.X);
        if (_pointer.Bottom != bottom)
            _pointer.Bottom = bottom;
    }

    protected override void Animate(float phase)
    {
        _pointer.Box.LocalScale = new Vector3(1 - .15f * Pulse(phase, 0, .3f));
        // Spread is 0 until phase .15, .5 at phase .5 and 1 from .85; by then the outer frame is
        // transparent, which hides its jump back.
        _frames.Spread = MathX.Clamp01((phase - .15f) / .7f);
    }

    private sealed class Frames : Graphic
    {
        public float Spread { get; set => Restyle(ref field, value); }

        protected override void Draw(Pen pen)
        {
            pen.SelectionFrame(pen.Area);
            pen.Frame(pen.Area.Inset(-20 * Ease.Out(Spread)), Hue.Gorse.Fade(.6f * (1 - Spread)), 6, gap: 4);
        }
    }
}
