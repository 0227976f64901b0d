namespace Brakmoor.Engine.Ui;

/// <summary>The drawing area of a world: its size, its canvases in drawing order, the pointers over them.</summary>
public sealed class Screen
{
    /// <summary>Layout callbacks and a full atlas need another pass; this limits the passes per frame.</summary>
    private const int MaxPasses = 4;

    private static readonly Vector2 Reference = new(1920, 1080);

    private readonly World _world;
    private readonly Collector _collector;
    private readonly List<Box> _resized = [];

    internal Screen(World world)
    {
        _world = world;
        _collector = new Collector(this);
        Pointers = new Pointers(this);
        Keyboard = new Keyboard(this);
        Language = new Language(world.Input.KeyLabels);
        Language.Changed += LayOutAnew;
    }

    /// <summary>Raised when the player uses a control. The UI sounds listen here.</summary>
    public event Action<Control>? ControlUsed;

    /// <summary>Raised when the pointer enters an enabled control.</summary>
    public event Action<Control>? ControlPointedAt;

    /// <summary>Pixels.</summary>
    public Vector2 Size { get; private set; } = Reference;

    /// <summary>Pixels in a reference unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>The screen in reference units: at least 1920 x 1080, and more along the side that has room to spare.</summary>
    public Vector2 ReferenceSize => Size / Scale;

    public Pointers Pointers { get; }
    public Keyboard Keyboard { get; }
    public Language Language { get; }

    internal Atlas Atlas { get; } = new();

    /// <summary>All enabled canvases, in the order in which they were enabled.</summary>
    internal List<Canvas> Enabled { get; } = [];

    /// <summary>All canvases as they were last drawn, the uppermost last.</summary>
    internal List<Canvas> Canvases { get; } = [];

    /// <summary>Follows the window size and routes input to the elements as they were last drawn.</summary>
    internal void BeginFrame()
    {
        var (width, height) = _world.Application.ScreenSize;
        Resize(new Vector2(width, height));
        Pointers.Read(_world.Input);
        Keyboard.Read(_world.Input);
    }

    /// <summary>Lays out and rebuilds what changed since the last frame; an unchanged screen costs almost nothing.</summary>
    internal void Refresh()
    {
        LayOut();
        for (int pass = 0, epoch = 0; pass < MaxPasses && epoch != Atlas.Epoch; pass++)
        {
            epoch = Atlas.Epoch;
            Canvases.Clear();
            for (int i = 0; i < Enabled.Count; i++)
                if (Enabled[i].IsRoot)
                    Refresh(Enabled[i], parent: null);
        }
        Atlas.Settle();
        SortByLevel();
        _world.Stage.IsHidden = Canvases.Exists(static canvas => canvas.Batch.HidesScene);
    }

    internal void NoteResized(Box box)
    {
        if (!_resized.Contains(box))
            _resized.Add(box);
    }

    internal void NoteUsed(Control control) => ControlUsed.CallEach(control);

    internal void NotePointedAt(Control control) => ControlPointedAt.CallEach(control);

    private void Resize(Vector2 size)
    {
        if (Size == size)
            return;

        Size = size;
        float scale = Math.Min(size.X / Reference.X, size.Y / Reference.Y);
        if (scale != Scale)
        {
            Scale = scale;
            Atlas.Begin(scale);
        }

        LayOutAnew();
    }

    private void LayOutAnew()
    {
        foreach (var canvas in Enabled)
            canvas.Box.Outermost.Invalidate();
    }

    private void LayOut()
    {
        for (int pass = 0; pass < MaxPasses; pass++)
        {
            for (int i = 0; i < Enabled.Count; i++)
                if (Enabled[i].IsRoot)
                    Enabled[i].Box.Outermost.SettleBelow();
            if (_resized.Count == 0)
                return;

            for (int left = _resized.Count; left > 0; left--)
            {
                var box = _resized[0];
                _resized.RemoveAt(0);
                box.RaiseSizeChanged();
            }
        }
    }

    private void Refresh(Canvas canvas, Canvas? parent)
    {
        canvas.Refresh(_collector, Atlas.Epoch);
        var followed = canvas.OverridesOrder ? null : parent;
        canvas.Level = canvas.Order + (followed?.Level ?? 0);
        canvas.IsInert = canvas.IgnoresInput || followed is { IsInert: true };
        Canvases.Add(canvas);
        foreach (var nested in canvas.Nested)
            Refresh(nested, canvas);
    }

    // Insertion sort, because it is stable and does not allocate.
    private void SortByLevel()
    {
        for (int i = 1; i < Canvases.Count; i++)
            for (int j = i; j > 0 && Canvases[j].Level < Canvases[j - 1].Level; j--)
                (Canvases[j], Canvases[j - 1]) = (Canvases[j - 1], Canvases[j]);
    }
}
