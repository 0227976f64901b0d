namespace Brakmoor.Engine.Ui;

/// <summary>A button without a look: pressed by a click, or by Enter or Space while it has the focus.</summary>
public class Pressable : Control, IPointerClick
{
    /// <summary>Add listeners with +=, take one away with -=, and all of them with = null.</summary>
    public Action? Clicked { get; set; }

    public override bool IsHeldDown => HasObject && CanvasGroup.Holds(SceneObject);

    /// <summary>Does what a click does; nothing while it is disabled or held down.</summary>
    public void Click()
    {
        if (!IsUsable || IsHeldDown)
            return;

        NoteUsed();
        OnClicked();
    }

    void IPointerClick.OnPointerClick(Pointer pointer) => Click();

    protected virtual void OnClicked() => Clicked.CallEach();

    protected override void OnKey(KeyPress press)
    {
        if (press is { Key: Key.Enter or Key.Space, IsRepeat: false })
            Click();
    }
}
