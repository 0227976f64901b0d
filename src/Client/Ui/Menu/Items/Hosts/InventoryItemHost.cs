using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using QV.UI.ItemWidget;

namespace QV.UI.Menu;

/// <summary>
/// Shows an item with a pooled card, and returns the card to the pool when emptied. A click opens the item's information window
/// if its data asks for that.
/// </summary>
public class InventoryItemHost : ItemHostBase<InventoryItemWidgetData>
{
    public static readonly Vector2 SmallSize = new(168, 184), BigSize = new(288, 264);

    private const float GreyedAlpha = .7f;

    private readonly InventoryItemWidgetType _WidgetType;
    private readonly List<InventoryItemHostAttachmentBase> _Attachments = [];
    private readonly CardButton _button;
    private readonly CanvasGroup _grey = new();
    private readonly Element? _EmptyContent;
    private ItemWidgetConstructionService? _ItemWidgetConstructionService;
    private InventoryItemWidgetBase? _CurrentWidget;

    /// <param name="footerHeight">Room below the card, for attachments.</param>
    public InventoryItemHost(InventoryItemWidgetType widgetType, float footerHeight = 0)
    {
        var size = widgetType == InventoryItemWidgetType.Big ? BigSize : SmallSize;
        _WidgetType = widgetType;
        Width = size.X;
        Height = size.Y + footerHeight;
        Children =
        [
            _button = new CardButton
            {
                Inset = new Edges(0, 0, 0, footerHeight), Clicked = OnClicked,
                Children = [Host = new Element { Inset = 0, Components = [_grey] }],
            },
        ];
    }

    /// <summary>Raised before the information window opens, and also while the host is empty.</summary>
    public event Action? Clicked;

    /// <summary>The card as a control.</summary>
    public Pressable Button => _button;

    /// <summary>The element that the widget fills.</summary>
    public Element Host { get; }

    /// <summary>Null while the host is empty.</summary>
    public InventoryItemWidgetData? CurrentData { get; private set; }

    /// <summary>Shown while the host is empty, usually an <see cref="EmptyCard"/>.</summary>
    public Element EmptyContent { init => _EmptyContent = Host.SceneObject.AddChild(value); }

    /// <summary>Add-ons that get each item and decide whether to show themselves.</summary>
    public IReadOnlyList<InventoryItemHostAttachmentBase> Attachments
    {
        get => _Attachments;
        init
        {
            foreach (var attachment in value)
            {
                _Attachments.Add(SceneObject.AddChild(attachment));
                attachment.RedrawRequested += RefreshWidget;
            }
        }
    }

    public CardLook Look
    {
        get;
        private set
        {
            if (field == value)
                return;

            field = value;
            RefreshWidget();
        }
    }

    /// <summary>Draws the selection frame around the card.</summary>
    public bool IsSelected { get => _button.IsSelected; set => _button.IsSelected = value; }

    /// <summary>Keeps the hover frame on, as for the card whose action menu is open.</summary>
    public bool IsHighlighted { set => _button.IsHighlighted = value; }

    public bool IsEquipped { get => Look.IsEquipped; set => Look = Look with { IsEquipped = value }; }

    /// <inheritdoc cref="CardLook.IsLoot"/>
    public bool IsLoot { get => Look.IsLoot; set => Look = Look with { IsLoot = value }; }

    /// <inheritdoc cref="CardLook.HasBadge"/>
    public bool HasBadge { get => Look.HasBadge; set => Look = Look with { HasBadge = value }; }

    /// <summary>Marks an item that is taken or out of reach.</summary>
    public bool IsGreyed
    {
        get => _grey.Grey > 0;
        set
        {
            _grey.Grey = value ? 1 : 0;
            _grey.Alpha = value ? GreyedAlpha : 1;
        }
    }

    // Not cached: a host in a cached window outlives the scene and its service.
    private ItemWidgetConstructionService Widgets =>
        _ItemWidgetConstructionService ?? ContainerHolder.Container.Require<ItemWidgetConstructionService>();

    /// <summary>Optional: without it, the host uses the current scene's service.</summary>
    public void InitWidgetConstruction(ItemWidgetConstructionService service) => _ItemWidgetConstructionService = service;

    public override void SetHostData(InventoryItemWidgetData data)
    {
        _EmptyContent?.IsActive = false;
        Widgets.UpdateWidget(ref _CurrentWidget, _WidgetType, this, CurrentData, data);
        CurrentData = data;
        foreach (var attachment in _Attachments)
            attachment.Setup(data);
    }

    public override void SetHostEmpty()
    {
        CurrentData = null;
        if (_CurrentWidget != null)
            Widgets.Push(ref _CurrentWidget, _WidgetType);

        _EmptyContent?.IsActive = true;
        foreach (var attachment in _Attachments)
            attachment.SetOff();
    }

    public void RefreshWidget()
    {
        if (CurrentData != null)
            Widgets.UpdateWidget(ref _CurrentWidget, _WidgetType, this, CurrentData, CurrentData);
    }

    private void OnClicked()
    {
        Clicked?.Invoke();
        if (CurrentData is { ShowInfo: true })
            ContainerHolder.Container.Require<UIWindowsService>().OpenInfoWindowOnHost(this);
    }

    private sealed class CardButton : Pressable
    {
        public bool IsSelected { get; set => Restyle(ref field, value); }

        public bool IsHighlighted { get; set => Restyle(ref field, value); }

        protected override void Draw(Pen pen)
        {
            if (IsSelected)
                pen.SelectionFrame(pen.Area);
            if (HasFocus || (!IsSelected && (IsHighlighted || State is ControlState.Highlighted or ControlState.Pressed)))
                pen.Frame(pen.Area, Hue.Bone);
        }
    }
}
