/*
 * Lays out, fades and fills the action menu that `ItemActionMenus` pools and attaches to a host.
 * The order matters: the menu is parented to the host, SetupAction adds the buttons, and then
 * ShowUp measures and places it. GoAway fades it out, after which ClearActions and Vanish make it
 * ready for reuse. `_ActiveActions` ties these steps together, as it gives the height, the
 * handlers to detach and the buttons to destroy.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The action menu of an item. It is a child of the item's host, and hangs below it or, without room, above it.</summary>
public sealed class ItemInteractionWigetBase : Plate
{
    private const float MenuWidth = 368, ButtonHeight = 64, Distance = 20, NoseSize = 12, Seconds = .12f;

    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;

    private readonly CanvasGroup _CanvasGroup = new();
    private readonly UIInterpolatorDriver _driver = new UICurveInterpolationDriver { TransitionTime = Seconds };
    private readonly Plate _nose;
    private readonly List<LabeledButtonWidget> _ActiveActions = [];

    public ItemInteractionWigetBase() : base(Hue.Ink)
    {
        var fade = new UICanvasGroupInterpolator { TargetOverride = _CanvasGroup, DisableOnZero = false };
        IsFree = true;
        Cut = 24;
        Flow = Flow.Column;
        Gap = Space.Inner;
        Padding = Space.Part;
        Components = [new Canvas { Order = 1 }, _CanvasGroup, new UIInterpolatorGroup(fade), _driver];
        Children = [_nose = new Plate(Hue.Bone) { IsFree = true, Width = NoseSize, Height = NoseSize, Cut = 0, Round = 2 }];
    }

    /// <summary>Adds a button whose template and label have the same key.</summary>
    public void SetupAction(Action handler, InventoryItemWidgetData? item, string labelKey, SetupDataContainer? additionalData = null) =>
        SetupAction(handler, item, labelKey, labelKey, additionalData);

    public void SetupAction(
        Action handler, InventoryItemWidgetData? item, string templateKey, string labelKey, SetupDataContainer? additionalData = null)
    {
        // Injects on demand, because a button can be requested before the dependencies are filled
        // in, and the code below needs both.
        if (_ResourceLoaderService == null)
            this.Inject();

        string path = Path.ItemSelectWidgetButton(templateKey);
        var button = _ResourceLoaderService!.LoadResourceOnScene<LabeledButtonWidget>(path) ?? throw new MissingResourceException(path);
        // The button is recorded so that PlaceAt counts it and GoAway and ClearActions can reach
        // it.
        _ActiveActions.Add(SceneObject.AddChild(button));
        string label = _Localization.Get(LocalizationKeys.GetInteractionButtonLabelKey(labelKey));
        button.SetupLabel(label, item?.Descriptor, handler, additionalData ?? SetupDataContainer.Empty);
    }

    public void ShowUp()
    {
        // Switched on again for each showing, since a pooled menu comes back with its pointer
        // blocking off.
        _CanvasGroup.BlocksPointer = _CanvasGroup.IsInteractable = true;
        IsActive = true;
        if (SceneObject.GetAbove<InventoryItemHost>() is { } host)
            PlaceAt(host);

        _driver.SetTargetFraction(1);
    }

    public void GoAway(Action? callback)
    {
        _CanvasGroup.BlocksPointer = false;
        // The handlers are removed before the fade starts, so a click on a fading button cannot
        // run its action.
        _ActiveActions.ForEach(button => button.Clicked = null);
        _driver.SetTargetFraction(0, callback);
    }

    public void Vanish()
    {
        _CanvasGroup.BlocksPointer = false;
        _driver.SnapTo(0);
    }

    public void ClearActions()
    {
        foreach (var button in _ActiveActions)
        {
            button.IsActive = false;
            button.Destroy();
        }

        // Without this, a reused menu would count the destroyed buttons in its height.
        _ActiveActions.Clear();
    }

    protected override void Draw(Pen pen)
    {
        pen.Shadow(pen.Area);
        base.Draw(pen);
        pen.Frame(pen.Area, Hue.Bone, cut: Cut);
    }

    private void PlaceAt(InventoryItemHost host)
    {
        var screen = World.Screen;
        // One gap fewer than there are buttons, plus padding at both ends: two buttons give 128,
        // one gap and two paddings.
        float height = _ActiveActions.Count * (ButtonHeight + Gap) - Gap + 2 * Space.Part;
        float cardLeft = host.Box.ScreenRect.Left / screen.Scale, middle = host.Width / 2;
        // Screen positions are divided by the scale to match layout units. A card at 500 with a
        // width of 200 puts the menu at 500 + 100 - 184 = 416, and the clamp acts only near the
        // screen's edges.
        float screenLeft = MathX.Clamp(cardLeft + middle - MenuWidth / 2, Space.Part, screen.ReferenceSize.X - Space.Part - MenuWidth);
        bool isBelow = host.Box.ScreenRect.Bottom / screen.Scale >= Distance + height + Space.Part;

        Width = MenuWidth;
        Height = height;
        // Positions are relative to the host, so its own offset is taken off. In the example
        // above, Left is -84.
        Left = screenLeft - cardLeft;
        Top = isBelow ? host.Height + Distance : -Distance - height;
        // The nose is a child of the menu but points at the card's middle, so it stays there when
        // the clamp shifts the menu. In the example it sits at 100 + 84 - 6 = 178, centred on the
        // menu.
        _nose.Left = middle - Left - NoseSize / 2;
        _nose.Top = isBelow ? -NoseSize - 2 : height + 2;
    }
}
