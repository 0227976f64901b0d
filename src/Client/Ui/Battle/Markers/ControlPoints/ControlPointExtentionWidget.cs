using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The HUD slot for the marker of the point being captured, with a status label.</summary>
public sealed class ControlPointExtentionWidget : Element
{
    /// <summary>The fraction of the marker's glide after which the label appears; earlier it would cover the marker.</summary>
    private const float WordsFrom = .85f;

    private readonly CanvasGroup _fade = new() { Alpha = 0 };
    private readonly MarkerObstacle _obstacle = new() { IsEnabled = false };
    private readonly Label _capturing = new("Game/UI/Point/Capturing"), _contested = new("Game/UI/Point/Contested") { Colour = Hue.Enemy };

    public ControlPointExtentionWidget()
    {
        Height = 64;
        Flow = Flow.Row;
        Gap = Space.Inner;
        Components = [_fade, _obstacle];
        Children =
        [
            ControlPointPivot,
            new Plate(Hue.OverBattle)
            {
                Height = 64, Flow = Flow.Row, Padding = (24, 0), CatchesPointer = false, Children = [_capturing, _contested],
            },
        ];
    }

    public Element ControlPointPivot { get; } = new() { Width = 64, Height = 64 };

    /// <summary>The marker's progress towards this slot, 0 to 1.</summary>
    public float Fraction { get; private set; }

    public void SetVisibilityFraction(float fraction, bool isContested)
    {
        Fraction = fraction;
        _fade.Alpha = (fraction - WordsFrom) / (1 - WordsFrom);
        _obstacle.IsEnabled = fraction > .5f;
        _capturing.IsActive = !isContested;
        _contested.IsActive = isContested;
    }
}
