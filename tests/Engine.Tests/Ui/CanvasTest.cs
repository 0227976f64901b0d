namespace Brakmoor.Engine.Tests.Ui;

/// <summary>A test of elements on a screen of 1920 x 1080.</summary>
public abstract class CanvasTest : WorldTest
{
    protected static readonly Vector2 Middle = new(960, 540);
    protected static readonly TextStyle Type = new(FontFamily.Inter, 20, Weight.Regular);

    protected UiDriver Player => new(World);

    /// <summary>The corners of all quads on the screen.</summary>
    private protected Vertex[] Drawn => [.. World.Screen.Canvases.SelectMany(canvas => canvas.Batch.Vertices.ToArray())];

    protected T Show<T>(T element) where T : Element
    {
        World.Add(new Canvas { Children = [element] });
        Step();
        return element;
    }
}
