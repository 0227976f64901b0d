namespace Brakmoor.Client.Toolbox;

/// <summary>Traces a sprite's upper and lower outline as two curves. Both axes are fractions of the sprite's size.</summary>
public sealed class CurveSpriteShapeGenerator(Sprite sprite)
{
    private const int Rows = 128;
    private const float MinAlpha = 0.5f;

    /// <summary>Each curve gets one key more than this.</summary>
    public int StepCount { get; init => field = Math.Max(value, 1); } = 16;

    /// <summary>The value of both curves where a column is fully transparent.</summary>
    public float EmptyValue { get; init; }

    public Curve TopShape { get; private set; } = new();

    public Curve BottomShape { get; private set; } = new();

    public void Generate()
    {
        TopShape = Trace(from: 1, to: 0);
        BottomShape = Trace(from: 0, to: 1);
    }

    private Curve Trace(float from, float to)
    {
        var columns = Enumerable.Range(0, StepCount + 1).Select(step => (float)step / StepCount);
        return Curve.Linear([.. columns.Select(x => (x, FirstOpaqueHeight(x, from, to)))]);
    }

    private float FirstOpaqueHeight(float x, float from, float to) => Enumerable.Range(0, Rows + 1)
        .Select(row => float.Lerp(from, to, (float)row / Rows))
        .FirstOrDefault(y => sprite.AlphaAt(new Vector2(x, y)) >= MinAlpha, EmptyValue);
}
