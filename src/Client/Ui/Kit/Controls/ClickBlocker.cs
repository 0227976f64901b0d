namespace Brakmoor.Client.Ui.Kit;

/// <summary>An invisible full-screen element that catches clicks.</summary>
public sealed class ClickBlocker : Element, IPointerClick
{
    public ClickBlocker() => Inset = -10_000;

    public Action? Clicked { get; set; }

    void IPointerClick.OnPointerClick(Pointer pointer) => Clicked?.Invoke();
}
