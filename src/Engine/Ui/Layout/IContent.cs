namespace Brakmoor.Engine.Ui;

/// <summary>A component with a size of its own, as a text or an icon has.</summary>
public interface IContent
{
    /// <summary>The wished size along an axis: 0 is the width; 1 is the height, asked once the width is settled.</summary>
    float Measure(int axis, float width);
}
