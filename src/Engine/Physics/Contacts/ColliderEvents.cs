/*
 * Tells the listeners on the collider's own object first, then those on its body's object. An
 * exception from one listener is reported on its component, and the remaining ones still get the
 * event.
 */
namespace Brakmoor.Engine.Physics;

/// <summary>Dispatches events to the listeners of a collider.</summary>
internal static class ColliderEvents
{
    public static void Tell<TListener, TEvent>(Collider collider, TEvent happening, Action<TListener, TEvent> tell)
        where TListener : class
    {
        // Read before any listener runs, since a listener may part the collider from its body.
        var bodyObject = collider.JoinedBody?.SceneObject;
        Tell(collider.SceneObject, happening, tell);
        // An object that holds both collider and body is told once.
        if (bodyObject != null && bodyObject != collider.SceneObject)
            Tell(bodyObject, happening, tell);
    }

    private static void Tell<TListener, TEvent>(SceneObject target, TEvent happening, Action<TListener, TEvent> tell)
        where TListener : class
    {
        for (int i = 0; i < target.Components.Count; i++)
        {
            var component = target.Components[i];
            if (!component.IsRunning || component is not TListener listener)
                continue;

            try
            {
                tell(listener, happening);
            }
            catch (Exception exception)
            {
                component.Report(happening is Contact ? Callback.Contact : Callback.Trigger, exception);
            }
        }
    }
}
