namespace Brakmoor.Engine.Ui;

/// <summary>Routes mouse and touch input to the elements under the pointer.</summary>
public sealed class Pointers
{
    /// <summary>A press becomes a drag of something larger, a list for instance, after this many reference units.</summary>
    private const float DragThreshold = 10;

    private readonly Screen _screen;
    private readonly List<Pointer> _pointers = [];

    internal Pointers(Screen screen) => _screen = screen;

    /// <summary>Raised for every press, before the element that was hit receives it.</summary>
    public event Action<Pointer>? PressedAnywhere;

    /// <summary>Returns the topmost object that blocks the pointer at a position, or null.</summary>
    public SceneObject? HitTest(Vector2 position)
    {
        for (int i = _screen.Canvases.Count - 1; i >= 0; i--)
        {
            if (_screen.Canvases[i].IsInert)
                continue;

            var targets = _screen.Canvases[i].Targets;
            for (int j = targets.Count - 1; j >= 0; j--)
                if (targets[j].Contains(position) && targets[j].SceneObject.IsActiveInHierarchy)
                    return targets[j].SceneObject;
        }
        return null;
    }

    /// <summary>Called every frame, even if no pointer moved, because the elements may have.</summary>
    internal void Read(InputState input)
    {
        Update(input.Mouse, isPresent: !input.CapturesMouse, input.Wheel);
        for (int i = 0; i < input.Touches.Count; i++)
            if (input.Touches[i] != input.Mouse)
                Update(input.Touches[i], isPresent: true, wheel: 0);
    }

    private void Update(Touch touch, bool isPresent, float wheel)
    {
        var pointer = Find(touch.Id);
        pointer.Delta = touch.HasBegun ? default : touch.Position - pointer.Position;
        pointer.Position = touch.Position;
        pointer.Wheel = wheel;
        var hit = isPresent ? HitTest(touch.Position) : null;
        Hover(pointer, hit);

        if (touch.HasBegun && isPresent)
            Press(pointer, hit);
        if (pointer.IsDown && pointer.Delta != Vector2.Zero)
            Drag(pointer);
        if (pointer.IsDown && !(touch.IsDown && isPresent))
            Release(pointer, hit);
        if (wheel != 0)
            Tell<IPointerWheel>(HandlerOf<IPointerWheel>(hit), pointer, static (target, pointer) => target.OnWheel(pointer));
        if (touch.HasEnded && touch.Id != Touch.MouseId)   // a finger that is lifted points at nothing
            Hover(pointer, null);
    }

    private Pointer Find(int id)
    {
        foreach (var pointer in _pointers)
            if (pointer.Id == id)
                return pointer;

        _pointers.Add(new Pointer(id));
        return _pointers[^1];
    }

    private void Hover(Pointer pointer, SceneObject? hit)
    {
        var hovered = HandlerOf<IPointerHover>(hit);
        if (hovered == pointer.Hovered)
            return;

        var left = pointer.Hovered;
        pointer.Hovered = hovered;
        Tell<IPointerHover>(left, pointer, static (target, pointer) => target.OnPointerExit(pointer));
        Tell<IPointerHover>(hovered, pointer, static (target, pointer) => target.OnPointerEnter(pointer));
    }

    private void Press(Pointer pointer, SceneObject? hit)
    {
        pointer.IsDown = true;
        pointer.PressPosition = pointer.Position;
        pointer.Hit = hit;
        pointer.Pressed = hit;
        while (pointer.Pressed is { } passed && !HandlesPresses(passed))
            pointer.Pressed = passed.Parent;
        PressedAnywhere.CallEach(pointer);
        Tell<IPointerDown>(pointer.Pressed, pointer, static (target, pointer) => target.OnPointerDown(pointer));
        // Sticks and sliders must not jump, so objects that handle down and drag but not click start dragging immediately.
        if (pointer.Pressed is { } pressed && Handles<IPointerDrag>(pressed) && !Handles<IPointerClick>(pressed))
            BeginDrag(pointer, pressed);
    }

    private void Drag(Pointer pointer)
    {
        if (pointer.Dragged == null && Vector2.Distance(pointer.Position, pointer.PressPosition) >= DragThreshold * _screen.Scale
            && HandlerOf<IPointerDrag>(pointer.Hit) is { } handler)
        {
            if (handler != pointer.Pressed)
                ReleasePress(pointer);
            BeginDrag(pointer, handler);
        }
        Tell<IPointerDrag>(pointer.Dragged, pointer, static (target, pointer) => target.OnDrag(pointer));
    }

    private void Release(Pointer pointer, SceneObject? hit)
    {
        pointer.IsDown = false;
        Tell<IPointerDrag>(pointer.Dragged, pointer, static (target, pointer) => target.OnDragEnd(pointer));
        var clicked = pointer.IsDragging ? null : HandlerOf<IPointerClick>(pointer.Pressed);
        pointer.Dragged = null;
        ReleasePress(pointer);
        if (clicked != null && clicked == HandlerOf<IPointerClick>(hit))
            Tell<IPointerClick>(clicked, pointer, static (target, pointer) => target.OnPointerClick(pointer));
    }

    private void BeginDrag(Pointer pointer, SceneObject handler)
    {
        pointer.Dragged = handler;
        Tell<IPointerDrag>(handler, pointer, static (target, pointer) => target.OnDragBegin(pointer));
    }

    private void ReleasePress(Pointer pointer)
    {
        var pressed = pointer.Pressed;
        pointer.Pressed = null;
        Tell<IPointerUp>(pressed, pointer, static (target, pointer) => target.OnPointerUp(pointer));
    }

    /// <summary>Returns the object or its nearest ancestor that handles the event.</summary>
    private static SceneObject? HandlerOf<T>(SceneObject? hit) where T : class, IPointerTarget
    {
        while (hit != null && !Handles<T>(hit))
            hit = hit.Parent;
        return hit;
    }

    private static bool HandlesPresses(SceneObject sceneObject) =>
        Handles<IPointerDown>(sceneObject) || Handles<IPointerUp>(sceneObject) || Handles<IPointerClick>(sceneObject);

    private static bool Handles<T>(SceneObject sceneObject) where T : class, IPointerTarget
    {
        foreach (var component in sceneObject.ComponentList)
            if (component is T && component.IsEnabled)
                return true;
        return false;
    }

    private static void Tell<T>(SceneObject? listener, Pointer pointer, Action<T, Pointer> message) where T : class, IPointerTarget
    {
        for (int i = 0; listener.IsAlive() && i < listener.ComponentList.Count; i++)
        {
            var component = listener.ComponentList[i];
            if (component is not T target || !component.IsEnabled)
                continue;

            try
            {
                message(target, pointer);
            }
            catch (Exception exception)
            {
                component.Report(Callback.Pointer, exception);
            }
        }
    }
}
