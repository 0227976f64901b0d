using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Toolbox;

/// <summary>The ground of a round tab, which widens and changes colour as the tab is selected.</summary>
public sealed class RoundTabSwitchBackground() : Plate(Hue.Iron)
{
    public Colour SelectedColor { get; init; } = Hue.Gorse;

    public Colour DeselectedColor { get; init; } = Hue.Iron;

    public float SelectedSize { get; init; } = 240;

    public float DeselectedSize { get; init; } = 80;

    public void SetAnimationValues(float alpha)
    {
        alpha = MathX.Clamp01(alpha);
        Colour = Colour.Mix(DeselectedColor, SelectedColor, alpha);
        Width = MathX.Lerp(DeselectedSize, SelectedSize, alpha);
    }
}
