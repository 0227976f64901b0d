using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>Shows the action menu for a screen's lists: one at a time, while earlier ones fade out. Add it to that screen.</summary>
public sealed class ItemActionMenus : Element
{
    private readonly ItemPool<ItemInteractionWigetBase> _InteractionWidgetPool;
    private readonly List<ItemInteractionWigetBase> _AnimatingWidgets = [];
    private InventoryItemHost? _host;
    private Vector3 _hostPosition;

    public ItemActionMenus()
    {
        var stow = new Element { IsActive = false };
        IsFree = true;
        Children = [stow];
        _InteractionWidgetPool = new ItemPool<ItemInteractionWigetBase>(() => new ItemInteractionWigetBase(), stow.SceneObject);
    }

    /// <summary>The menu that is shown, or null.</summary>
    public ItemInteractionWigetBase? Current { get; private set; }

    /// <summary>Shows the menu of the host's item, unless it is shown already.</summary>
    /// <param name="addActions">Calls SetupAction for each button.</param>
    public void Show(InventoryItemHost host, Action<ItemInteractionWigetBase> addActions)
    {
        if (host == _host)
            return;

        DropInteraction();
        _host = host;
        _hostPosition = host.Box.Position;
        host.IsHighlighted = true;
        Current = _InteractionWidgetPool.GetItem(host.SceneObject);
        addActions(Current);
        Current.ShowUp();
    }

    public void DropInteraction()
    {
        if (Current is not { } menu)
            return;

        _host?.IsHighlighted = false;
        _host = null;
        Current = null;
        _AnimatingWidgets.Add(menu);
        menu.GoAway(() => Stow(menu));
    }

    public void DropInteractionInstantly()
    {
        DropInteraction();
        while (_AnimatingWidgets is [.., var menu])
            Stow(menu);
    }

    protected override void OnDisabled() => DropInteractionInstantly();

    // The menu is not clipped by the list, so it must not scroll out of it with its host.
    protected override void OnLateUpdate()
    {
        if (_host != null && (!_host.IsRunning || MathF.Abs(_host.Box.Position.Y - _hostPosition.Y) > Space.Panel * World.Screen.Scale))
            DropInteraction();
    }

    private void Stow(ItemInteractionWigetBase menu)
    {
        _AnimatingWidgets.Remove(menu);
        if (!menu.IsAlive())
            return;

        menu.ClearActions();
        menu.Vanish();
        _InteractionWidgetPool.Stow(menu);
    }
}
