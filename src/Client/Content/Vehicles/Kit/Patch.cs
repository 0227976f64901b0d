namespace Brakmoor.Client.Content;

/// <summary>
/// A flat quadrilateral on a model, on which a window, a plate or a number can be put without working out its slope.
/// </summary>
/// <param name="LowStart">
/// The corners run round it. On a deck "low" is the rear; across it they start on the left, or on a flank at the rear.
/// </param>
internal readonly record struct Patch(Vector3 LowStart, Vector3 LowEnd, Vector3 HighEnd, Vector3 HighStart, Vector3 Normal)
{
    public Vector3 Centre => At(0, 0.5f);
    public float Width => Vector3.Distance(At(-1, 0.5f), At(1, 0.5f));
    public float Height => Vector3.Distance(At(0, 0), At(0, 1));

    /// <summary>The same patch on the other side of the model.</summary>
    public Patch Mirrored => Moved(point => point with { X = -point.X }) with { Normal = Normal with { X = -Normal.X } };

    public static Patch Front(float x, float y, float z, float width, float height) =>
        Around(new(x, y, z), Vector3.UnitX * width, Vector3.UnitY * height, Vector3.UnitZ);

    public static Patch Back(float x, float y, float z, float width, float height) =>
        Around(new(x, y, z), Vector3.UnitX * width, Vector3.UnitY * height, -Vector3.UnitZ);

    public static Patch Flank(float x, float y, float z, float length, float height) =>
        Around(new(x, y, z), Vector3.UnitZ * length, Vector3.UnitY * height, Vector3.UnitX);

    public static Patch Deck(float x, float y, float z, float width, float length) =>
        Around(new(x, y, z), Vector3.UnitX * width, Vector3.UnitZ * length, Vector3.UnitY);

    /// <param name="across">From -1 to 1.</param>
    /// <param name="up">From 0 to 1.</param>
    public Vector3 At(float across, float up)
    {
        float share = (across + 1) / 2;
        return Vector3.Lerp(Vector3.Lerp(LowStart, LowEnd, share), Vector3.Lerp(HighStart, HighEnd, share), up);
    }

    /// <summary>A strip of it, between two values from -1 to 1.</summary>
    public Patch Across(float from, float to) => new(At(from, 0), At(to, 0), At(to, 1), At(from, 1), Normal);

    /// <summary>A centred fraction of its width.</summary>
    public Patch Middle(float share) => Across(-share, share);

    /// <summary>A band of it, between two values from 0 to 1.</summary>
    public Patch Up(float from, float to) => new(At(-1, from), At(1, from), At(1, to), At(-1, to), Normal);

    /// <summary>The patch inset by a margin in metres.</summary>
    public Patch Inset(float margin) => Middle(1 - margin * 2 / Width).Up(margin / Height, 1 - margin / Height);

    public Patch Lifted(float height)
    {
        var lift = Normal * height;
        return Moved(point => point + lift);
    }

    /// <summary>Equal strips side by side.</summary>
    /// <param name="filled">The fraction of its slot that each strip fills.</param>
    public IEnumerable<Patch> Columns(int count, float filled = 0.9f)
    {
        for (int i = 0; i < count; i++)
            yield return Across(2f * i / count - 1, 2f * (i + 1) / count - 1).Middle(filled);
    }

    /// <summary>Equal bands, one above the other.</summary>
    public IEnumerable<Patch> Rows(int count, float filled = 0.9f)
    {
        for (int i = 0; i < count; i++)
            yield return Up((i + 0.5f - filled / 2) / count, (i + 0.5f + filled / 2) / count);
    }

    public Vector3[] Corners() => [LowStart, LowEnd, HighEnd, HighStart];

    private Patch Moved(Func<Vector3, Vector3> move) => new(move(LowStart), move(LowEnd), move(HighEnd), move(HighStart), Normal);

    private static Patch Around(Vector3 centre, Vector3 across, Vector3 up, Vector3 normal) =>
        new(centre - (across + up) / 2, centre + (across - up) / 2, centre + (across + up) / 2, centre - (across - up) / 2, normal);
}
