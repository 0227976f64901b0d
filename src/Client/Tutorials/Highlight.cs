namespace Brakmoor.Client.Tutorials;

/// <summary>Attached to a highlighted element; remembers how to undo the highlight.</summary>
internal sealed class Highlight : Component
{
    private Action? _undo;

    public void Lift(int order, bool isInteractive)
    {
        var canvas = Borrow<Canvas>();
        int formerOrder = canvas.Order;
        bool overrodeOrder = canvas.OverridesOrder;
        canvas.Order = order;
        canvas.OverridesOrder = true;
        _undo += () =>
        {
            canvas.Order = formerOrder;
            canvas.OverridesOrder = overrodeOrder;
        };
        if (isInteractive)
            return;

        var group = Borrow<CanvasGroup>();
        bool blockedPointer = group.BlocksPointer;
        group.BlocksPointer = false;
        _undo += () => group.BlocksPointer = blockedPointer;
    }

    public void PutBack()
    {
        _undo?.Invoke();
        RemoveComponentNow();
    }

    private T Borrow<T>() where T : Component, new()
    {
        if (SceneObject.Get<T>() is { } own)
            return own;

        var added = SceneObject.AddComponent<T>();
        _undo += added.RemoveComponentNow;
        return added;
    }
}
