using System.Collections;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Changes the height of an element.</summary>
public static class LayoutElementHeightAnimation
{
    public static IEnumerator AnimateRoutine(Element element, float startHeight, float finishHeight) =>
        element.Run(Motion.Reward, t => element.Height = MathX.Lerp(startHeight, finishHeight, Ease.Out(t)));
}

/// <summary>Fades a group while it unfolds or flattens vertically. 0 is gone, 1 is fully there.</summary>
public static class FadeAndScaleAnimation
{
    public static IEnumerator AnimateRoutine(CanvasGroup group, float start, float finish) => group.Run(Motion.Reward, t =>
    {
        group.Alpha = MathX.Lerp(start, finish, Ease.Out(t));
        group.Transform.LocalScale = group.Transform.LocalScale with { Y = group.Alpha };
    });
}

/// <summary>Cross-fades from one look to another that covers it.</summary>
public static class StatesTransitionWithFadeAnimation
{
    public static IEnumerator AnimateRoutine(CanvasGroup startState, CanvasGroup finishState, float animationSpeed)
    {
        finishState.SceneObject.IsActive = true;
        yield return startState.Run(1 / animationSpeed, t =>
        {
            finishState.Alpha = Ease.InOut(t);
            startState.Alpha = 1 - finishState.Alpha;
        });
        startState.SceneObject.IsActive = false;
    }
}

/// <summary>Eases a bar to a value. A full bar is aimed past, so that it arrives briskly.</summary>
public static class SliderAnimation
{
    private const float Tolerance = .005f, Overshoot = .1f;

    /// <param name="moved">Called with each value that the bar gets, so that a number can follow it.</param>
    public static IEnumerator AnimateRoutine(Bar slider, float targetValue, float animationSpeed, Action<float> moved)
    {
        float target = MathX.Clamp01(targetValue);
        float aim = target < 1 ? target : 1 + Overshoot;
        float rate = target < 1 ? animationSpeed * 1.5f : animationSpeed;
        while (Math.Abs(slider.Value - target) > Tolerance)
        {
            slider.Value = MathX.Clamp01(MathX.Lerp(slider.Value, aim, MathX.Clamp01(slider.World.Clock.RealDelta * rate)));
            moved(slider.Value);
            yield return null;
        }

        slider.Value = target;
        moved(target);
    }
}

/// <summary>Flies a card to a target.</summary>
public static class FlyAwayAnimation
{
    private const float Seconds = .5f;

    public static IEnumerator AnimateRoutine(ChallengeWidgetInterpolator positionInterpolator, Element finish)
    {
        positionInterpolator.FinishState = finish;
        positionInterpolator.SetStartScale(positionInterpolator.Transform.LocalScale);
        positionInterpolator.SetStartPosition(positionInterpolator.Transform.Position);
        return positionInterpolator.Run(Seconds, positionInterpolator.SetFraction);
    }
}
