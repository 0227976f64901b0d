using System.Collections;

namespace Brakmoor.Client.Core;

/// <summary>Fades that keep running while the game is paused.</summary>
public static class UIAnimationTools
{
    public const float DefaultFadeDuration = 0.25f;

    /// <summary>A routine that activates a group and fades it in, or fades it out and deactivates it.</summary>
    public static IEnumerator ActivateCanvasGroup(CanvasGroup canvasGroup, bool activate, float duration = DefaultFadeDuration)
    {
        if (!activate && !canvasGroup.SceneObject.IsActiveInHierarchy)
            yield break;

        if (activate)
        {
            canvasGroup.SceneObject.IsActive = true;
            canvasGroup.Alpha = 0;
        }

        int target = activate ? 1 : 0;
        while (duration > 0 && canvasGroup.Alpha != target)
        {
            yield return Wait.EndOfFrame;
            canvasGroup.Alpha = MathX.MoveTowards(canvasGroup.Alpha, target, canvasGroup.World.Clock.RealDelta / duration);
        }

        canvasGroup.Alpha = target;
        if (!activate)
            canvasGroup.SceneObject.IsActive = false;
    }
}
