namespace Brakmoor.Engine.Ui;

/// <summary>An element that is drawn. Called only when something on its canvas changed, so it may simply draw.</summary>
public abstract class Graphic : Element
{
    protected abstract void Draw(Pen pen);

    internal void DrawWith(Pen pen) => Draw(pen);
}
