using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The place in the HUD for the marker of the point that the player is taking, with a word on how that goes.</summary>
public sealed class ControlPointExtentionWidget : Element
{
    /// <summary>The part of the marker's way after which the words appear; before that they would cover it.</summary>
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

    /// <summary>How far the marker has come on its way here.</summary>
    public float Fraction { get; private set; }

    public void Show(float fraction, bool isContested)
    {
        Fraction = fraction;
        (_fade.Alpha, _obstacle.IsEnabled) = ((fraction - WordsFrom) / (1 - WordsFrom), fraction > .5f);
        (_capturing.IsActive, _contested.IsActive) = (!isContested, isContested);
    }
}
