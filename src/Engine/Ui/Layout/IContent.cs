namespace Brakmoor.Engine.Ui;

/// <summary>A component with a size of its own, as a text or an icon has.</summary>
public interface IContent
{
    /// <summary>Returns the preferred size along an axis: 0 is the width, 1 the height, which is measured after the width.</summary>
    float Measure(int axis, float width);
}
