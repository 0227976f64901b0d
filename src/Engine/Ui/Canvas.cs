namespace Brakmoor.Engine.Ui;

/// <summary>
/// Collects what stands on it into one batch, and again only when something changed. A canvas below another one is
/// drawn after it: give parts that move all the time a canvas of their own, and the rest keeps its batch.
/// </summary>
public sealed class Canvas : Element
{
    private int _epoch;

    /// <summary>Canvases with a higher order are drawn above all with a lower one. A canvas on another one counts from there.</summary>
    public int Order { get; set; }

    /// <summary>Its order counts from the screen, on whatever canvas it lies.</summary>
    public bool OverridesOrder { get; set; }

    /// <summary>Makes room ahead for so many letters and plates, where their number swells at the busiest moments.</summary>
    public int ExpectedQuads { init => Batch.Reserve(value); }

    /// <summary>The order, counted from the screen.</summary>
    internal int Level { get; set; }

    internal bool IsRoot => Box.Parent?.NearestCanvas == null;
    internal bool IsStale { get; set; } = true;
    internal Batch Batch { get; } = new();

    /// <summary>What the pointer can meet, in drawing order.</summary>
    internal List<Target> Targets { get; } = [];

    /// <summary>The canvases that lie on this one, in drawing order.</summary>
    internal List<Canvas> Nested { get; } = [];

    internal void Refresh(Collector collector, int epoch)
    {
        if (!IsStale && _epoch == epoch)
            return;

        IsStale = false;
        _epoch = epoch;
        collector.Collect(this);
    }

    protected override void OnEnabled()
    {
        Box.Canvas = this;
        World.Screen.Enabled.Add(this);
        Box.Invalidate();
    }

    protected override void OnDisabled()
    {
        Redraw();
        Box.Canvas = null;
        World.Screen.Enabled.Remove(this);
    }
}
