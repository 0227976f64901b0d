using System.Collections;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace UI.Menu.TopBar;

/// <summary>A slot in the top bar's row. The slot opens and closes instantly, and its content glides into position.</summary>
public sealed class TopBarVisibleElement : Element
{
    /// <summary>For windows that want an empty bar.</summary>
    public static readonly List<TopBarVisibleElementKey> ClearTopBar = [];

    private const float Damping = 8, LongestStep = 1f / 30, Arrived = .01f, MaxWidth = 1000;

    private static readonly Vector3 _HiddenOffset = new(0, 120, 0);

    private readonly Element _Host, _holder;
    private readonly CanvasGroup _Fade = new();
    private Vector2 _markedCorner;

    public TopBarVisibleElement(TopBarVisibleElementKey key, Element content)
    {
        Key = key;
        _Host = new Row { Left = 0, Components = [_Fade], Children = [content] };

        // A closed slot has no width, and would squeeze the texts that are still leaving it.
        Children = [_holder = new Element { Left = 0, Top = 0, Bottom = 0, Width = MaxWidth, Children = [_Host] }];
        _Host.Box.SizeChanged += FitHost;
    }

    public TopBarVisibleElementKey Key { get; }

    /// <summary>True while shown or animating in.</summary>
    public bool TargetVisible { get; private set; } = true;

    private Vector2 Corner => new(Box.ScreenRect.Left, Box.ScreenRect.Bottom);

    public void SnapVisibility(bool isVisible)
    {
        _holder.IsActive = TargetVisible = _Fade.BlocksPointer = isVisible;
        _Host.Box.LocalPosition = isVisible ? Vector3.Zero : _HiddenOffset;
        _Fade.Alpha = isVisible ? 1 : 0;
        FitHost();
    }

    /// <summary>Records the current position, before any slot of the row changes.</summary>
    internal void MarkPlace() => _markedCorner = Corner;

    internal void MakeRoom(bool isVisible)
    {
        TargetVisible = _Fade.BlocksPointer = isVisible;
        _holder.IsActive |= isVisible;
        FitHost();
    }

    /// <summary>Glides from the recorded position to the new one, or out of sight. Call after all slots have changed.</summary>
    internal IEnumerator Animate()
    {
        if (!_holder.IsActive)
            yield break;

        var host = _Host.Box;
        float fadeStart = _Fade.Alpha, fadeEnd = TargetVisible ? 1 : 0;
        host.LocalPosition = fadeStart > 0 ? host.LocalPosition + Vector3.UnitX * Box.ToLocal(_markedCorner).X : _HiddenOffset;
        var target = TargetVisible ? Vector3.Zero : _HiddenOffset with { X = host.LocalPosition.X };
        float full = Vector3.Distance(host.LocalPosition, target);
        for (float remaining = full; remaining >= Arrived;)
        {
            host.LocalPosition = Vector3.Lerp(host.LocalPosition, target, Math.Min(Clock.RealDelta, LongestStep) * Damping);
            remaining = Vector3.Distance(host.LocalPosition, target);
            _Fade.Alpha = MathX.Lerp(fadeEnd, fadeStart, remaining / full);
            yield return null;
        }

        SnapVisibility(TargetVisible);
    }

    private void FitHost() => Width = TargetVisible ? _Host.Width + Space.Part : 0;
}
