namespace QV.UI.Menu;

/// <summary>A fixed place on a screen, in which one item after another is shown.</summary>
public abstract class ItemHostBase<T> : Element
{
    public abstract void SetHostEmpty();

    public abstract void SetHostData(T data);
}
