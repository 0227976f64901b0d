/*
 * Plays until the longest of the three curves ends, then shows the exact number in its first
 * colour at normal size.
 */
using System.Collections;

namespace Brakmoor.Client.Toolbox;

/// <summary>Punches a number in: its opacity, size and value each follow a curve over real seconds.</summary>
public sealed class PowerSlapDisplay(Text text, Curve opacityCurve, Curve sizeCurve, Curve numberCurve) : AnimatedDisplay
{
    protected override IEnumerator Animate(int number)
    {
        // Read once, because Show overwrites the text's colour on each frame.
        var colour = text.Colour;
        float duration = MathF.Max(opacityCurve.End, MathF.Max(sizeCurve.End, numberCurve.End));
        float elapsed = 0;
        do
        {
            elapsed += Clock.RealDelta;
            // The cast cuts off the fraction: 0.5 of 25 shows 12.
            Show((int)(numberCurve.Evaluate(elapsed) * number), colour.Fade(opacityCurve.Evaluate(elapsed)), sizeCurve.Evaluate(elapsed));
            yield return null;
        }
        while (elapsed < duration);

        Show(number, colour, 1);
    }

    private void Show(int number, Colour colour, float scale)
    {
        text.Colour = colour;
        text.Box.LocalScale = new Vector3(scale);
        text.Value = $"{number}";
    }
}
