namespace Brakmoor.Engine.Ui;

// A component that implements one of these receives the pointer events of its object and of all descendants that do not
// handle them. Up and drag events go to the object that received the down event, wherever the pointer is by then.

public interface IPointerTarget;

public interface IPointerHover : IPointerTarget
{
    void OnPointerEnter(Pointer pointer);
    void OnPointerExit(Pointer pointer);
}

public interface IPointerDown : IPointerTarget
{
    void OnPointerDown(Pointer pointer);
}

public interface IPointerUp : IPointerTarget
{
    void OnPointerUp(Pointer pointer);
}

public interface IPointerClick : IPointerTarget
{
    /// <summary>Pressed and released on the same object, and not dragged away in between.</summary>
    void OnPointerClick(Pointer pointer);
}

public interface IPointerDrag : IPointerTarget
{
    void OnDragBegin(Pointer pointer) { }
    void OnDrag(Pointer pointer);
    void OnDragEnd(Pointer pointer) { }
}

public interface IPointerWheel : IPointerTarget
{
    void OnWheel(Pointer pointer);
}
