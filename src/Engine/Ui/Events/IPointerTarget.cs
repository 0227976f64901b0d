namespace Brakmoor.Engine.Ui;

// A component that implements one of these hears the pointer on its own object and on everything below it that does
// not listen itself. Up and drag go to whoever got the down, wherever the pointer is by then.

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
