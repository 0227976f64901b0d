/*
 * Holds a single note on a coloured plate: Setup writes the switch's name into it, and DisplayMode
 * shows or hides the plate as a whole by activating it.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Developer;

/// <summary>Names a developer switch while it is on.</summary>
public sealed class DebugCodeIndicator : Plate
{
    private readonly Note _UIText;

    [Template(Path.DebugFlagIndicator)]
    public DebugCodeIndicator() : base(Hue.Warning)
    {
        Cut = 0;
        CatchesPointer = false;
        Flow = Flow.Row;
        Padding = new Edges(Space.Inner, 0, Space.Inner, 0);
        Children = [_UIText = new Note { Colour = Hue.Ink }];
    }

    public void Setup(string label) => _UIText.Value = label;

    public void DisplayMode(bool mode) => IsActive = mode;
}
