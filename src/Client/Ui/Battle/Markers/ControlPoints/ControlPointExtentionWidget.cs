using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The place in the HUD for the marker of the point that the player is taking, with a word on how that goes.</summary>
public sealed class ControlPointExtentionWidget : Element
{
    private readonly CanvasGroup _fade = new() { Alpha = 0 };
    private readonly Label _capturing = Words("Game/UI/Point/Capturing"), _contested = Words("Game/UI/Point/Contested");

    public ControlPointExtentionWidget()
    {
        Height = 64;
        Flow = Flow.Row;
        Gap = Space.Part;
        Components = [_fade];
        Children = [ControlPointPivot, _capturing, _contested];
        _contested.Colour = Hue.Enemy;
    }

    public Element ControlPointPivot { get; } = new() { Width = 64, Height = 64 };

    public void Show(float fraction, bool isContested) =>
        (_fade.Alpha, _capturing.IsActive, _contested.IsActive) = (Ease.In(fraction), !isContested, isContested);

    private static Label Words(string key) => new(key) { Halo = Hue.Halo };
}
