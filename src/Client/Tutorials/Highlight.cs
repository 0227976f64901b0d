namespace Brakmoor.Client.Tutorials;

/// <summary>Stands on a lifted element, and remembers how to undo what the lifting did to it.</summary>
internal sealed class Highlight : Component
{
    private Action? _undo;

    public void Lift(int order, bool meetsPointer)
    {
        var canvas = Borrow<Canvas>();
        var former = (canvas.Order, canvas.OverridesOrder);
        (canvas.Order, canvas.OverridesOrder) = (order, true);
        _undo += () => (canvas.Order, canvas.OverridesOrder) = former;
        if (meetsPointer)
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
