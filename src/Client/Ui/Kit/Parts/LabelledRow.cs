namespace Brakmoor.Client.Ui.Kit;

/// <summary>A control with its label to the left. The controls of such rows line up.</summary>
public sealed class LabelledRow : Row
{
    private const float ControlWidth = 400;

    public LabelledRow(string labelKey, Element control) : this(new Body(labelKey), control) { }

    public LabelledRow(Element label, Element control)
    {
        label.Grow = 1;
        control.Width = ControlWidth;
        Height = 64;
        Gap = Space.Part;
        Children = [label, control];
    }
}
