/*
 * Moves the given source along an ellipse around a point ahead of the listener at the origin, and
 * draws both as dots after each move.
 */
using Brakmoor.Engine.Audio;

namespace Brakmoor.Playground.Audio;

/// <summary>Drives a source past the listener and far away again, and shows both from above.</summary>
internal sealed class Carousel : Graphic
{
    private const float UnitsPerMetre = 3, SecondsPerRound = 8;

    private static readonly Vector2 Centre = new(0, 20), Radii = new(40, 28);

    private readonly AudioSource _source;
    private readonly Toggle _moves;

    public Carousel(AudioSource source)
    {
        _source = source;
        Width = 360;
        Children = [_moves = new Toggle { IsOn = true, Left = Space.Inner, Bottom = Space.Inner }];
    }

    protected override void OnUpdate()
    {
        // One round takes 8 s. At 0 s the source is at (0, -8), close to the listener, and at 4 s
        // at (0, 48), its farthest.
        var (sin, cos) = MathF.SinCos((float)Clock.Now * MathF.Tau / SecondsPerRound);
        // Switched off, the source sits right on the listener.
        _source.Transform.Position = _moves.IsOn ? (Centre + Radii * new Vector2(sin, -cos)).OnGround(0) : Vector3.Zero;
        Redraw();
    }

    protected override void Draw(Pen pen)
    {
        pen.Fill(pen.Area, Hue.Peat);
        Dot(Vector3.Zero, Hue.Bone);
        Dot(_source.Transform.Position, _source.IsPlaying ? Hue.Gorse : Hue.Steel);

        void Dot(Vector3 place, Colour colour)
        {
            // Subtracting the centre puts the middle of the ellipse, not the listener, in the
            // middle of the picture.
            var middle = pen.Area.Centre + (new Vector2(place.X, place.Z) - Centre) * UnitsPerMetre;
            pen.Fill(new Rect(middle.X - 6, middle.Y - 6, 12, 12), colour);
        }
    }
}
