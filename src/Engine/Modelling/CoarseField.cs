namespace Brakmoor.Engine.Modelling;

/// <summary>An expensive, smooth function over a square around the origin, sampled on a coarse grid and interpolated.</summary>
public sealed class CoarseField
{
    private readonly float[] _values;
    private readonly int _cells;
    private readonly float _half;

    /// <param name="half">How far the square reaches from the origin.</param>
    /// <param name="cells">Cells along an edge.</param>
    /// <param name="value">The value at x and z. Called from many threads at once.</param>
    public CoarseField(float half, int cells, Func<float, float, float> value)
    {
        _half = half;
        _cells = cells;
        _values = new float[cells * cells];
        Cores.For(cells, row =>
        {
            for (int column = 0; column < cells; column++)
                _values[row * cells + column] = value(Middle(column), Middle(row));
        });

        float Middle(int cell) => ((cell + 0.5f) / cells * 2 - 1) * half;
    }

    public float this[float x, float z]
    {
        get
        {
            float column = Cell(x), row = Cell(z), right = column - (int)column;
            int at = (int)row * _cells + (int)column;
            float near = float.Lerp(_values[at], _values[at + 1], right);
            float far = float.Lerp(_values[at + _cells], _values[at + _cells + 1], right);
            return float.Lerp(near, far, row - (int)row);
        }
    }

    private float Cell(float place) => MathX.Clamp((place / _half + 1) / 2 * _cells - 0.5f, 0, _cells - 1.001f);
}
