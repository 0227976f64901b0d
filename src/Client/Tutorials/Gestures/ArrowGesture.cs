/*
 * Shifts the arrow by half a sine wave per loop, 0 at phase 0, 16 at .5 and 0 at 1, so it restarts
 * without a jump.
 */
using Brakmoor.Client.Content;

namespace Brakmoor.Client.Tutorials;

/// <summary>An arrow that bobs above its position.</summary>
public sealed class ArrowGesture : GestureHint
{
    private const float Bob = 16;

    public ArrowGesture() : base(112, 248) => Children = [new Image(GesturePictures.ArrowDown) { Top = 0 }];

    protected override void Animate(float phase) => Box.Scroll = new Vector2(0, Bob * Pulse(phase, 0, 1));
}
