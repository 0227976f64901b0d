namespace Brakmoor.Client.Ui.Framework;

/// <summary>
/// Keeps new buttons down for half a second, so that one click too many does not press what the player has not seen yet.
/// </summary>
/// <param name="buttons">The group of these buttons.</param>
public sealed class ClickGuard(CanvasGroup buttons) : Component
{
    private const float Seconds = .5f;

    private float _secondsLeft;

    /// <summary>Starts the half second again with every press.</summary>
    public bool WaitsForRest { get; init; }

    public bool IsHolding => buttons.HoldsButtons;

    private bool IsPressing =>
        World.Input.IsHeld(Key.MouseLeft) || World.Input.IsHeld(Key.Enter) || World.Input.IsHeld(Key.Space);

    public void Hold()
    {
        _secondsLeft = Seconds;
        buttons.HoldsButtons = true;
    }

    // A long frame, as when the window was built, shows the buttons only at its end.
    protected override void OnUpdate()
    {
        if (!IsHolding)
            return;

        _secondsLeft -= Math.Min(Clock.RealDelta, Clock.LongestFrame);
        if (WaitsForRest && IsPressing)
            _secondsLeft = Seconds;
        if (_secondsLeft <= 0)
            buttons.HoldsButtons = false;
    }
}
