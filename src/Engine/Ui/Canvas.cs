namespace Brakmoor.Engine.Ui;

/// <summary>
/// Batches its elements and rebuilds the batch only when something changed. A nested canvas is drawn after its parent:
/// give constantly moving parts their own canvas, so that the rest keeps its batch.
/// </summary>
public sealed class Canvas : Element
{
    private int _epoch;

    /// <summary>Canvases with a higher order are drawn on top. The order of a nested canvas is relative to its parent's.</summary>
    public int Order { get; set; }

    /// <summary>Makes <see cref="Order"/> absolute instead of relative to the parent canvas.</summary>
    public bool OverridesOrder { get; set; }

    /// <summary>
    /// Hides the canvas from the pointer and the Tab key. Nested canvases follow it, except those that override their order.
    /// </summary>
    public bool IgnoresInput { get; set; }

    /// <summary>Reserves space for this many quads, for canvases whose content peaks at busy moments.</summary>
    public int ExpectedQuads { init => Batch.Reserve(value); }

    /// <summary>The absolute order.</summary>
    internal int Level { get; set; }

    /// <summary>Whether it ignores input, by its own setting or its parent's.</summary>
    internal bool IsInert { get; set; }

    internal bool IsRoot => Box.Parent?.NearestCanvas == null;
    internal bool IsStale { get; set; } = true;
    internal Batch Batch { get; } = new();

    /// <summary>The hit test targets, in drawing order.</summary>
    internal List<Target> Targets { get; } = [];

    /// <summary>The nested canvases, in drawing order.</summary>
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
