namespace Brakmoor.Client.Ui.Kit;

/// <summary>A row of tabs, one of which is chosen.</summary>
public sealed class Tabs : Row
{
    public Tabs() => Gap = Space.Inner;

    /// <summary>The player chose another one.</summary>
    public Action<int>? Changed { get; set; }

    public int Chosen { get; set { field = value; Show(); } }

    internal void Choose(int index)
    {
        if (index == Chosen)
            return;

        Chosen = index;
        Changed?.Invoke(index);
    }

    protected override void OnCreated() => Show();

    protected override void OnChildrenChanged() => Show();

    private void Show()
    {
        for (int i = 0; i < Children.Count; i++)
            Children[i].Get<Tab>()?.IsChosen = i == Chosen;
    }
}
