namespace QV.UI.Menu;

/// <summary>A fixed slot on a screen that shows one item at a time.</summary>
public abstract class ItemHostBase<T> : Element
{
    public abstract void SetHostEmpty();

    public abstract void SetHostData(T data);
}
