using System.Collections;

namespace Brakmoor.Client.Toolbox;

/// <summary>Describes how an amount counts up in a text. It keeps no state, so many texts can share one.</summary>
public sealed class UITextAnimation(Colour replaceColor, Curve colorShiftCurve, Curve textSizeCurve, Curve displayedAmountCurve)
{
    private readonly float _LastTime = MathF.Max(colorShiftCurve.End, MathF.Max(textSizeCurve.End, displayedAmountCurve.End));

    /// <summary>Runs as a routine of <paramref name="player"/>, in real time.</summary>
    public Routine? RunAnimation(Component player, Text subject, Action? callback, float delay, int amount) =>
        player.StartRoutine(Animate(player.World.Clock, subject, callback, delay, amount));

    private IEnumerator Animate(Clock clock, Text subject, Action? callback, float delay, int amount)
    {
        if (delay > 0)
            yield return Wait.RealSeconds(delay);

        var baseColour = subject.Colour;
        for (float timer = 0; timer < _LastTime;)
        {
            timer += clock.RealDelta;
            Show(timer, (int)(displayedAmountCurve.Evaluate(timer) * amount));
            yield return null;
        }

        Show(_LastTime, amount);
        callback?.Invoke();

        void Show(float time, int shownAmount)
        {
            subject.IsActive = true;
            subject.Colour = Colour.Mix(replaceColor, baseColour, MathX.Clamp01(colorShiftCurve.Evaluate(time)));
            subject.Box.LocalScale = new Vector3(textSizeCurve.Evaluate(time));
            subject.Value = shownAmount.ToSpacedString();
        }
    }
}
