using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The area behind all controls: a drag over it, or the captured mouse, turns the camera.</summary>
public sealed class ScreenInputWidget : Element, IPointerDown, IPointerUp, IPointerClick, IPointerDrag, ISwitchElement
{
    public const float TouchSpeedNormal = 0.8f;

    private const float UnitsPerInch = 75, DefaultDpi = 340, Smoothing = 15;

    private ISupportCenterClick? _CenterClick;
    private int? _PointerID;
    private Vector2 _pending;
    private float _mouseSpeed;
    private bool _AllowClick, _ForbidLeftSwipe, _ForbidRightSwipe, _ForbidUpSwipe, _ForbidDownSwipe;

    public ScreenInputWidget() => Inset = 0;

    /// <summary>This frame's drag: x to the right, y downwards.</summary>
    public Vector2 CurrentTouchDelta { get; private set; }

    /// <summary>Whether the drag comes from the captured mouse, which is applied without smoothing.</summary>
    public bool IsDirect => World.Input.CapturesMouse;

    public float TouchSensitivityMultiplier { get; set; } = 1;

    /// <summary>Where a tap counts as a centre click.</summary>
    public Element? CenterClickArea { get; set; }

    public void SetActive(bool active)
    {
        IsActive = active;
        Forget();
    }

    /// <summary>Centre clicks go to this object from now on, if it takes them.</summary>
    public void SetActiveInteraction(SceneObject? interaction) => _CenterClick = interaction?.Get<ISupportCenterClick>();

    public void AllowLeftSwipe(bool allow) => _ForbidLeftSwipe = !allow;

    public void AllowRightSwipe(bool allow) => _ForbidRightSwipe = !allow;

    public void AllowUpSwipe(bool allow) => _ForbidUpSwipe = !allow;

    public void AllowDownSwipe(bool allow) => _ForbidDownSwipe = !allow;

    /// <summary>Fire buttons forward their presses here, so that a finger on them still turns the camera.</summary>
    public void OnPointerDown(Pointer pointer)
    {
        _AllowClick = true;
        _PointerID ??= pointer.Id;
    }

    public void OnPointerUp(Pointer pointer)
    {
        if (_PointerID == pointer.Id)
            _PointerID = null;
    }

    public void OnDrag(Pointer pointer) => _AllowClick = false;

    public void OnPointerClick(Pointer pointer)
    {
        if (_AllowClick && CenterClickArea?.Box.ScreenRect.Contains(pointer.PressPosition) == true)
            _CenterClick.IfAlive()?.HandleCenterClick();
    }

    protected override void OnStart() => _mouseSpeed = LaunchOptions.Current.MouseSpeed;

    protected override void OnUpdate()
    {
        // Touch movement is spread over the next frames: smooth, and without loss however uneven the frames are.
        _pending = Allowed(_pending + Scaled(IsDirect ? World.Input.Mouse.Delta * _mouseSpeed : TrackedMovement()));
        CurrentTouchDelta = _pending * (IsDirect ? 1 : MathX.Clamp01(Clock.Delta * Smoothing));
        _pending -= CurrentTouchDelta;
    }

    protected override void OnDisabled() => Forget();

    private void Forget()
    {
        _PointerID = null;
        _pending = Vector2.Zero;
        CurrentTouchDelta = Vector2.Zero;
    }

    private Vector2 Allowed(Vector2 drag)
    {
        bool blocksX = drag.X < 0 ? _ForbidLeftSwipe : _ForbidRightSwipe;
        bool blocksY = drag.Y > 0 ? _ForbidUpSwipe : _ForbidDownSwipe;
        return new Vector2(blocksX ? 0 : drag.X, blocksY ? 0 : drag.Y);
    }

    /// <summary>Mouse movement before the press is not part of the drag.</summary>
    private Vector2 TrackedMovement()
    {
        var touches = World.Input.Touches;
        for (int i = 0; i < touches.Count; i++)
        {
            if (touches[i].Id == _PointerID && !touches[i].HasBegun)
                return touches[i].Delta;
        }
        return Vector2.Zero;
    }

    private Vector2 Scaled(Vector2 pixels)
    {
        float dpi = World.Application.Dpi > 0 ? World.Application.Dpi : DefaultDpi;
        return pixels / dpi * (TouchSensitivityMultiplier * UnitsPerInch) * new Vector2(TouchSpeedNormal, -TouchSpeedNormal);
    }
}
