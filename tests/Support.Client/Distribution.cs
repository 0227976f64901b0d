/*
 * Sorts the values once, so that each percentile is a lookup by index.
 */
namespace Brakmoor.Testing;

/// <summary>Percentiles of measured values.</summary>
public sealed class Distribution(IEnumerable<double> values)
{
    private readonly double[] _sorted = [.. values.Order()];

    /// <summary>
    /// The index is rounded down: with 10 values, Below(50) takes index 4.
    /// </summary>
    public double Below(int percent) => _sorted[(_sorted.Length - 1) * percent / 100];

    public override string ToString() =>
        $"mean {_sorted.Average():0.##}, median {Below(50):0.##}, 90 % {Below(90):0.##}, 99 % {Below(99):0.##}, most {Below(100):0.##}";
}
