namespace Brakmoor.Engine.Ui;

/// <summary>Fades, greys out or locks everything on its object and below it.</summary>
public sealed class CanvasGroup : Component
{
    /// <summary>0 hides the group and stops it from receiving pointer events.</summary>
    public float Alpha { get; set => Set(ref field, MathX.Clamp01(value)); } = 1;

    /// <summary>0 shows colours as they are, 1 shades of grey.</summary>
    public float Grey { get; set => Set(ref field, MathX.Clamp01(value)); }

    /// <summary>False lets pointer events through to the elements behind.</summary>
    public bool BlocksPointer { get; set => Set(ref field, value); } = true;

    /// <summary>False disables every control in the group; they still block the pointer.</summary>
    public bool IsInteractable { get; set { field = value; TellControls(); } } = true;

    /// <summary>Keeps every button in the group down for now: it takes no click, Enter or Space. Text fields and lists work on.</summary>
    public bool HoldsButtons { get; set { field = value; TellControls(); } }

    /// <summary>Ignores parent groups.</summary>
    public bool IgnoresParents { get; set { Set(ref field, value); TellControls(); } }

    /// <summary>Whether no group on an object or above it disables its controls.</summary>
    internal static bool Allows(SceneObject? sceneObject)
    {
        for (; sceneObject != null; sceneObject = sceneObject.Parent)
        {
            if (sceneObject.Get<CanvasGroup>() is not { IsEnabled: true } group)
                continue;
            if (!group.IsInteractable || group.IgnoresParents)
                return group.IsInteractable;
        }
        return true;
    }

    /// <summary>Whether a group on an object or above it keeps its buttons down.</summary>
    internal static bool Holds(SceneObject? sceneObject)
    {
        for (; sceneObject != null; sceneObject = sceneObject.Parent)
        {
            if (sceneObject.Get<CanvasGroup>() is { IsEnabled: true, HoldsButtons: true })
                return true;
        }
        return false;
    }

    protected override void OnEnabled() => Switched();

    protected override void OnDisabled() => Switched();

    private void Switched()
    {
        if (!IsInteractable || HoldsButtons || IgnoresParents)
            TellControls();
    }

    private void TellControls()
    {
        if (!HasObject)
            return;

        foreach (var control in SceneObject.AllBelow<Control>())
            control.UpdateState();
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        if (HasObject)
            (SceneObject.Transform as Box)?.Redraw();
    }
}
