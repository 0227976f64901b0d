namespace Brakmoor.Client.Toolbox;

/// <summary>Lets its children act as the control points of a line.</summary>
/// <param name="linePoints">The point list of the graphic that draws the line.</param>
public sealed class BezierSetupTool(List<Vector2> linePoints) : Component
{
    /// <summary>Replaces the line's points with the children's local positions, in child order.</summary>
    public void Setup()
    {
        linePoints.Clear();
        linePoints.AddRange(SceneObject.Children.Select(child => child.Transform.LocalPosition.XY()));
    }
}
