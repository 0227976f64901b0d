using System.Collections;

namespace Brakmoor.Client.Core;

/// <summary>Fades out and destroys a part of the interface.</summary>
public static class CanvasGroupExtensions
{
    /// <summary>Fades out linearly in game time, then destroys the object. An inactive one is destroyed without a fade.</summary>
    public static void FadeAndKill(this CanvasGroup target, float duration)
    {
        if (target.SceneObject.IsActiveInHierarchy)
            target.StartRoutine(FadeOut(target, duration));
        else
            target.Destroy();
    }

    private static IEnumerator FadeOut(CanvasGroup target, float duration)
    {
        float perSecond = target.Alpha / duration;
        while (duration > 0 && target.Alpha > 0)
        {
            target.Alpha -= perSecond * target.World.Clock.Delta;
            yield return null;
        }

        target.Alpha = 0;
        target.Destroy();
    }
}
