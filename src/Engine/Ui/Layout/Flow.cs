namespace Brakmoor.Engine.Ui;

/// <summary>A way to arrange the children of a box. Flows are stateless and can be shared.</summary>
public abstract class Flow
{
    public static readonly Flow Row = new LineFlow(0), CentredRow = new LineFlow(0, .5f), RightRow = new LineFlow(0, 1);
    public static readonly Flow Column = new LineFlow(1), CentredColumn = new LineFlow(1, .5f);

    /// <summary>A centred row whose texts shrink alike if space is short. Its icons need a width.</summary>
    public static readonly Flow EvenRow = new LineFlow(0, .5f, isEven: true);

    /// <summary>One child that may be longer than the box along this axis.</summary>
    public static readonly Flow ScrollAcross = new ScrollFlow(0), ScrollDown = new ScrollFlow(1);

    /// <summary>Rows of equally wide cells.</summary>
    public static Flow Grid(int columns) => new GridFlow(Math.Max(1, columns));

    /// <summary>Cells of one size, as many in a row as fit.</summary>
    public static Flow Cells(Vector2 size) => new CellFlow(size);

    /// <summary>On a circle. Angles are degrees counter-clockwise from the right; without a step the children are spaced evenly.</summary>
    public static Flow Ring(float radius, float start = 90, float? step = null) => new RingFlow(radius, start, step);

    /// <summary>Returns the size that the children need, including padding, or NaN to take the available space.</summary>
    public abstract float Measure(Box box, int axis);

    /// <summary>Positions every child.</summary>
    public abstract void Place(Box box, int axis);

    /// <summary>The children to arrange: active, and not free.</summary>
    protected static Children Of(Box box) => new(box.SceneObject.ChildList);

    protected static float Inside(Box box, int axis) => box.KnownSize[axis] - Padding(box, axis);

    protected static float Padding(Box box, int axis) => box.Padding.Along(axis);

    protected static int Count(Box box)
    {
        int count = 0;
        foreach (var _ in Of(box))
            count++;
        return count;
    }

    protected ref struct Children(List<SceneObject> all)
    {
        private int _next;

        public readonly Box Current => (Box)all[_next - 1].Transform;

        public readonly Children GetEnumerator() => this;

        public bool MoveNext()
        {
            while (_next < all.Count)
                if (all[_next++] is { IsActive: true, Transform: Box { IsFree: false } })
                    return true;
            return false;
        }
    }
}
