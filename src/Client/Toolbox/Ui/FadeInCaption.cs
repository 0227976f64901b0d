/*
 * Takes a caption through a fade, a hold and a move, all inside one routine that counts real time.
 * Process activates the caption and starts the routine. The routine reads the caption's position
 * and scale once, so both must be set before the call.
 */
using System.Collections;

namespace Brakmoor.Client.Toolbox;

/// <summary>Fades a caption in at the position and scale that it starts with, holds it, then moves it to its anchor.</summary>
public sealed class FadeInCaption(float fadeDuration, float holdDuration, float moveDuration) : Component
{
    public Curve FadeCurve { get; init; } = Curve.EaseInOut((0, 0), (1, 1));

    public Curve MoveCurve { get; init; } = Curve.EaseInOut((0, 0), (1, 1));

    public void Process(CanvasGroup canvasGroup, Action? callback)
    {
        canvasGroup.SceneObject.IsActive = true;
        StartRoutine(Animate(canvasGroup, callback));
    }

    private IEnumerator Animate(CanvasGroup group, Action? callback)
    {
        var box = (Box)group.Transform;
        var startPosition = box.AnchoredPosition;
        var startScale = box.LocalScale;
        // The scale goes from one to the starting scale as the alpha rises. A duration of zero
        // skips the loop, so nothing is divided by zero.
        for (float elapsed = 0; elapsed < fadeDuration;)
        {
            elapsed += Clock.RealDelta;
            group.Alpha = FadeCurve.Evaluate(elapsed / fadeDuration);
            box.LocalScale = Vector3.Lerp(Vector3.One, startScale, group.Alpha);
            yield return null;
        }

        group.Alpha = 1;
        for (float elapsed = 0; elapsed < holdDuration; elapsed += Clock.RealDelta)
            yield return null;

        for (float elapsed = 0; elapsed < moveDuration;)
        {
            elapsed += Clock.RealDelta;
            Move(MoveCurve.Evaluate(elapsed / moveDuration));
            yield return null;
        }

        // A frame rarely lands exactly on the duration, so this sets the end pose, anchored
        // position zero and scale one, before the callback runs.
        Move(1);
        callback?.Invoke();

        void Move(float fraction)
        {
            box.AnchoredPosition = startPosition * (1 - fraction);
            box.LocalScale = Vector3.Lerp(startScale, Vector3.One, fraction);
        }
    }
}
