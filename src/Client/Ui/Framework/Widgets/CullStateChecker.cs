namespace Brakmoor.Client.Ui.Framework;

/// <summary>Reports whether its parent is clipped away by a scroll view or the edge of the screen. It draws nothing.</summary>
public sealed class CullStateChecker : Graphic
{
    /// <summary>Null until the canvas has been drawn with it.</summary>
    private bool? _isCulled;

    private bool _isInitialized;

    public CullStateChecker()
    {
        IsFree = true;
        Inset = 0;
    }

    /// <summary>Raised after each enable, once it has been drawn; <see cref="CullState"/> is valid from then on.</summary>
    public event Action? OnInitialized;

    public event Action<bool>? OnCullStateChanged;

    /// <summary>True while no part of it is in view, and while it is disabled.</summary>
    public bool CullState { get; private set; } = true;

    // Listeners may change the tree, which they must not do while the canvas is being drawn.
    protected override void Draw(Pen pen) => _isCulled = pen.IsClippedAway;

    protected override void OnDisabled()
    {
        _isInitialized = false;
        _isCulled = null;
        CullState = true;
    }

    protected override void OnUpdate()
    {
        if (_isCulled is not { } isCulled || (_isInitialized && CullState == isCulled))
            return;

        CullState = isCulled;
        if (_isInitialized)
        {
            OnCullStateChanged?.Invoke(CullState);
            return;
        }

        _isInitialized = true;
        OnInitialized?.Invoke();
    }
}
