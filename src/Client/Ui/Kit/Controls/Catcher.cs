namespace Brakmoor.Client.Ui.Kit;

/// <summary>Covers the screen unseen and takes the press that would have gone elsewhere.</summary>
public sealed class Catcher : Element, IPointerClick
{
    public Catcher() => Inset = -10_000;

    public Action? Clicked { get; set; }

    void IPointerClick.OnPointerClick(Pointer pointer) => Clicked?.Invoke();
}
