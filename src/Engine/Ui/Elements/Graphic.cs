namespace Brakmoor.Engine.Ui;

/// <summary>An element that is drawn. <see cref="Draw"/> is called only when something on its canvas changed.</summary>
public abstract class Graphic : Element
{
    protected abstract void Draw(Pen pen);

    internal void DrawWith(Pen pen) => Draw(pen);
}
