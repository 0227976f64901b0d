using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Paints graphics in the colour of the first option whose trigger is active.</summary>
public sealed class GraphicColorOnItemEnable(IReadOnlyList<ITinted> targets, PalleteColor defaultColor) : Component
{
    public IReadOnlyList<(SceneObject Trigger, PalleteColor Color)> Options { get; init; } = [];

    public void Repaint()
    {
        var color = Options.Where(option => option.Trigger.IsActive).Select(option => option.Color).FirstOrDefault(defaultColor);
        foreach (var target in targets)
            target.Colour = color;
    }
}
