using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>An arrow that goes around a marker and points away from it.</summary>
public sealed class PivotedArrowWidget : Element
{
    private readonly Icon _Contents = new("chevron", 36) { Right = 0, Halo = Hue.Halo };

    public PivotedArrowWidget()
    {
        (Width, Height) = (144, 36);
        Children = [_Contents];
    }

    public Colour Colour { get => _Contents.Colour; set => _Contents.Colour = value; }

    /// <param name="angle">Degrees counter-clockwise from straight up.</param>
    public void SetRotation(float angle) => Box.LocalEulerAngles = new Vector3(0, 0, angle + 90);
}
