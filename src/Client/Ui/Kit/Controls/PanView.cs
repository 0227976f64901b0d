namespace Brakmoor.Client.Ui.Kit;

/// <summary>A window onto a picture that is larger along both axes. The picture is scaled up if it would not cover the view.</summary>
public class PanView : Element, IPointerDrag, IPointerWheel
{
    /// <summary>Reference units per line of the wheel; how fast a glide settles (1/s).</summary>
    private const float WheelStep = 120, Damping = 8;

    private readonly Vector2 _contentSize;
    private Vector2 _target;

    public PanView(Element content, Vector2 contentSize)
    {
        _contentSize = contentSize;
        Content = content;
        Content.Left = 0;
        Content.Top = 0;
        Inset = 0;
        Clips = true;
        Children = [content];
        Box.SizeChanged += () => MoveTo(Centre);
    }

    public Element Content { get; }

    /// <summary>The player cannot move it; code still can.</summary>
    public bool IsLocked { get; set; }

    /// <summary>The point of the picture in the middle of the view, in the picture's units from its upper left corner.</summary>
    public Vector2 Centre { get; private set; }

    private float Scale => Math.Max(1, Math.Max(Width / _contentSize.X, Height / _contentSize.Y));

    public void MoveTo(Vector2 centre)
    {
        Content.Width = _contentSize.X * Scale;
        Content.Height = _contentSize.Y * Scale;
        GlideTo(centre);
        Show(_target);
    }

    public void GlideTo(Vector2 centre) => _target = Clamp(centre);

    public void OnDrag(Pointer pointer)
    {
        if (IsLocked)
            return;

        GlideTo(Centre + new Vector2(-pointer.Delta.X, pointer.Delta.Y) / World.Screen.Scale / Scale);
        Show(_target);
    }

    /// <summary>The wheel scrolls vertically, and sideways while Shift is held.</summary>
    public void OnWheel(Pointer pointer)
    {
        if (!IsLocked)
            GlideTo(_target - (World.Input.IsHeld(Key.LeftShift) ? Vector2.UnitX : Vector2.UnitY) * pointer.Wheel * WheelStep);
    }

    protected override void OnUpdate()
    {
        if (Centre == _target)
            return;

        var next = Vector2.Lerp(_target, Centre, MathF.Exp(-Damping * Clock.RealDelta));
        Show(Vector2.Distance(next, _target) < .5f ? _target : next);
    }

    private Vector2 Clamp(Vector2 centre)
    {
        var half = Box.Size / Scale / 2;
        return Vector2.Max(half, Vector2.Min(centre, _contentSize - half));
    }

    private void Show(Vector2 centre)
    {
        Centre = centre;
        var corner = centre * Scale - Box.Size / 2;
        Content.Box.LocalPosition = new Vector3(-corner.X, corner.Y, 0);
    }
}
