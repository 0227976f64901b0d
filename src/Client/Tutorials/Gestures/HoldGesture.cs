/*
 * Derives the ring's angle from the loop's phase and redraws the arc from it, under a mouse
 * picture that stays still.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>A mouse with its left button held, in a ring that fills.</summary>
public sealed class HoldGesture : GestureHint
{
    private readonly HoldRing _ring;

    public HoldGesture() : base(216, 216) =>
        Children = [_ring = new HoldRing(), new Image(GesturePictures.MouseHeld) { Width = 100, Height = 143 }];

    /// <summary>
    /// The ring is at 180 degrees at phase .425 and full at .85, then stays full for the rest of
    /// the loop.
    /// </summary>
    protected override void Animate(float phase) => _ring.Degrees = 360 * Math.Min(1, phase / .85f);

    private sealed class HoldRing : Graphic
    {
        public float Degrees { get; set => Restyle(ref field, value); }

        protected override void Draw(Pen pen)
        {
            pen.Disc(pen.Area.Centre, 108, Hue.Ink.Fade(.6f));
            pen.Arc(pen.Area.Centre, 98, 10, 0, Degrees, Hue.Gorse);
        }
    }
}
