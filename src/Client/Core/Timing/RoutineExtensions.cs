using System.Collections;

namespace Brakmoor.Client.Core;

/// <summary>Routines whose handle the caller keeps in a field, so that starting again replaces the running one.</summary>
public static class RoutineExtensions
{
    public static void StartRoutineSafe(this Component component, IEnumerator routine, ref Routine? slot)
    {
        if (!component.SceneObject.IsActiveInHierarchy)
        {
            EngineLog.Warning("can't start routine, sceneObject is not active", component);
            return;
        }

        slot?.Stop();
        slot = component.StartRoutine(routine);
    }

    public static void StopRoutineSafe(this Component component, ref Routine? slot)
    {
        slot?.Stop();
        slot = null;
    }
}
