/*
 * Builds one picture for both directions by multiplying offsets by the way, then moves the mouse
 * and lights the chevrons from the same phase.
 */
using Brakmoor.Client.Content;

namespace Brakmoor.Client.Tutorials;

/// <summary>A mouse that slides to one side, as chevrons light in turn.</summary>
public sealed class LookGesture : GestureHint
{
    private const float Slide = 120;

    private readonly int _way;
    private readonly Element _rail;
    private readonly Image[] _chevrons;

    /// <param name="way">1 for right, -1 for left.</param>
    public LookGesture(int way) : base(440, 172)
    {
        _way = way;
        _chevrons = [.. Enumerable.Range(0, 3).Select(Chevron)];
        Children = [_rail = new Element { Children = [new Image(GesturePictures.Mouse)] }, .. _chevrons.Select(image => image.SceneObject)];
    }

    protected override void Animate(float phase)
    {
        // Goes out in three quarters of the loop and returns in the last; both branches meet at 1.
        float travel = phase < .75f ? Ease.Out(phase / .75f) : 1 - Ease.Out((phase - .75f) / .25f);
        // Runs from -160 to -40 for right, and from 160 to 40 for left.
        _rail.Box.Scroll = new Vector2(_way * (Slide * travel - 160), 0);
        // Each chevron starts .15 after the one before, so the last pulses from .3 to .85.
        for (int i = 0; i < _chevrons.Length; i++)
            _chevrons[i].Colour = Colour.White.Fade(.35f + .65f * Pulse(phase, .15f * i, .15f * i + .55f));
    }

    private Image Chevron(int index)
    {
        var chevron = new Image(GesturePictures.Chevron) { Left = 190 + _way * (76 + 52 * index) };
        chevron.Box.LocalScale = new Vector3(_way, 1, 1);
        return chevron;
    }
}
