/*
 * Shows an item's picture from one of three sources: a pre-cooked sprite, the preview service's
 * in-memory cache, or a render that arrives later by signal. Setup picks the source and records in
 * _targetId and _isToBeRequested what is still awaited. OnUpdate sends the request once the widget
 * overlaps the screen, and OnPreviewUpdated takes the answer whose id matches. The first Setup
 * also injects the services and subscribes to the signals, so nothing is shown or requested before
 * it.
 */
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Graphics;

namespace QV.UI.Menu;

/// <summary>An item's picture, in the largest square that fits. One that has to be rendered is requested once it is on screen.</summary>
public sealed class ItemPreviewWidget : Element
{
    [Dependency] private readonly ItemPreviewService _ItemPreviewService = null!;
    [Dependency] private readonly ItemPreviewPreCookedService _ItemPreviewPreCookedService = null!;

    private InventoryItemDescriptor? _descriptor;
    private string? _targetId;
    private bool _isToBeRequested;

    public ItemPreviewWidget() => Children =
    [
        ItemPreviewWaitingGroup = new Icon("brand", 64) { Colour = Hue.Bone.Fade(.15f), IsActive = false },
        ItemPreview = new SquareImage { Inset = 0, IsActive = false },
        ItemPrecookedPreview = new Image { Inset = 0, IsActive = false },
    ];

    /// <summary>The placeholder shown while the preview is being rendered.</summary>
    public Element ItemPreviewWaitingGroup { get; }

    public RawImage ItemPreview { get; }

    public Image ItemPrecookedPreview { get; }

    private bool IsOnScreen =>
        Box.ScreenRect.Intersect(new Rect(0, 0, World.Screen.Size.X, World.Screen.Size.Y)) is { Width: > 0, Height: > 0 };

    public void Setup(InventoryItemDescriptor descriptor)
    {
        // A null _descriptor marks the first call, so a widget that is set up again for another
        // item does not subscribe twice.
        if (_descriptor == null)
            Initialize();

        _descriptor = descriptor;
        var sprite = _ItemPreviewPreCookedService.GetPreview(descriptor);
        ItemPrecookedPreview.Sprite = sprite;
        ItemPrecookedPreview.IsActive = sprite != null;
        // Null while a sprite is shown, so an answer or a vehicle change that carries an id cannot
        // match this widget.
        _targetId = sprite == null ? ItemPreviewService.GetItemPreviewId(descriptor) : null;
        SetPreviewTex(sprite == null ? _ItemPreviewService.TryGetItemPreviewFromCache(descriptor) : null);
        // Reads the IsActive that SetPreviewTex has just set, so it must come after that call.
        _isToBeRequested = sprite == null && !ItemPreview.IsActive;
    }

    protected override void OnUpdate()
    {
        if (!_isToBeRequested || !IsOnScreen)
            return;

        // Cleared before the request, or every frame on screen would queue another one.
        _isToBeRequested = false;
        _ItemPreviewService.RequestItemPreview(_descriptor);
    }

    private void Initialize()
    {
        this.Inject();
        this.Listen<OnPreviewUpdatedSignal>(OnPreviewUpdated);
        this.Listen<VehicleEquippedSuspensionChangedSignal>(signal => OnVehicleChanged(signal.VehicleOwnedId));
        this.Listen<VehicleWeaponLoadoutChangedSignal>(signal => OnVehicleChanged(signal.VehicleOwnedId));
    }

    private void OnPreviewUpdated(OnPreviewUpdatedSignal signal)
    {
        if (signal.Id == _targetId)
            SetPreviewTex(signal.Result);
    }

    private void OnVehicleChanged(string ownedId)
    {
        // The preview id is the owned id only for an owned vehicle, so widgets of other items
        // ignore the change.
        if (ownedId != _targetId)
            return;

        SetPreviewTex(null);
        // OnUpdate makes the request, so a changed vehicle that is off screen waits until it is
        // visible.
        _isToBeRequested = true;
    }

    private void SetPreviewTex(Texture? texture)
    {
        ItemPreview.Texture = texture;
        ItemPreview.IsActive = texture != null;
        ItemPreviewWaitingGroup.IsActive = texture == null && !ItemPrecookedPreview.IsActive;
    }

    private sealed class SquareImage : RawImage
    {
        protected override void Draw(Pen pen)
        {
            // An area of 300 by 200 gives a centred square of 200.
            float side = Math.Min(pen.Area.Width, pen.Area.Height);
            if (Texture != null)
                pen.Picture(Texture, Rect.Around(pen.Area.Centre, side, side), Colour);
        }
    }
}
