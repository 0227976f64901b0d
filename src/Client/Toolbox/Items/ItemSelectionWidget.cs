using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>A selection frame that moves from one element to another. A host can also draw its own, by IsSelected.</summary>
public sealed class ItemSelectionWidget : Graphic
{
    public ItemSelectionWidget()
    {
        IsFree = true;
        IsActive = false;
    }

    /// <summary>How far the frame sticks out on every side.</summary>
    public float BorderSize { get; init; } = 10;

    /// <param name="target">Null hides the frame.</param>
    public void SetSelection(Element? target)
    {
        IsActive = target != null;
        if (target == null)
            return;

        target.SceneObject.AddChild(this).SceneObject.Index = 0;
        Inset = -BorderSize;
    }

    protected override void Draw(Pen pen) => pen.SelectionFrame(pen.Area.Inset(BorderSize));
}
