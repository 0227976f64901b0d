/*
 * Raises an element through a Canvas, either its own or one added for the purpose. Lift picks the
 * matching undo action and keeps it; PutBack runs that action and then removes this component.
 */
namespace Brakmoor.Client.Tutorials;

/// <summary>Attached to a highlighted element; remembers how to undo the highlight.</summary>
internal sealed class Highlight : Component
{
    private Action? _undo;

    public void Lift(int order, bool isInteractive)
    {
        var own = SceneObject.Get<Canvas>();
        var canvas = own ?? SceneObject.AddComponent<Canvas>();
        // The undo must be made before the lines below, because Restorer reads the canvas's
        // settings when it is called.
        _undo = own == null ? canvas.RemoveComponentNow : Restorer(own);
        canvas.Order = order;
        canvas.OverridesOrder = true;
        canvas.IgnoresInput = !isInteractive;
    }

    public void PutBack()
    {
        _undo?.Invoke();
        RemoveComponentNow();
    }

    private static Action Restorer(Canvas canvas)
    {
        int order = canvas.Order;
        bool overridesOrder = canvas.OverridesOrder;
        bool ignoresInput = canvas.IgnoresInput;
        return () =>
        {
            canvas.Order = order;
            canvas.OverridesOrder = overridesOrder;
            canvas.IgnoresInput = ignoresInput;
        };
    }
}
