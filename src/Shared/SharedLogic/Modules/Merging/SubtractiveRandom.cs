/*
 * Yields a repeatable sequence of numbers for a given seed. The constructor fills and mixes a
 * table of 55 values; Next subtracts the value at a second position from that at the first, stores
 * the result back and returns it. Each call therefore changes what later calls give.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>
/// Knuth's subtractive generator, seeded from a string. Implemented here so that its sequence never depends on the runtime.
/// </summary>
internal sealed class SubtractiveRandom
{
    private const int Modulus = int.MaxValue;
    private const int SeedBase = 161_803_398;
    private const int Length = 55;
    private const int Lag = 21;

    // One-based, as in Knuth's description.
    private readonly int[] _table = new int[Length + 1];
    private int _position;
    private int _laggedPosition = Lag;

    public SubtractiveRandom(int seed)
    {
        // Math.Abs throws for int.MinValue, which has no positive counterpart.
        int current = SeedBase - (seed == int.MinValue ? Modulus : Math.Abs(seed));
        int next = 1;
        _table[Length] = current;
        for (int step = 1; step < Length; step++)
        {
            // 21 and 55 share no factor, so the steps reach each index from 1 to 54 once: 21, 42,
            // 8 and so on.
            _table[Lag * step % Length] = next;
            (current, next) = (next, Wrap(current - next));
        }

        for (int round = 0; round < 4; round++)
        {
            for (int index = 1; index <= Length; index++)
                _table[index] = Wrap(_table[index] - _table[1 + (index + 30) % Length]);
        }
    }

    /// <summary>A hash that is the same in every process, unlike string.GetHashCode.</summary>
    public static int SeedOf(string text)
    {
        int even = 5381;
        int odd = 5381;
        for (int index = 0; index < text.Length && text[index] != '\0'; index++)
        {
            if (index % 2 == 0)
                even = (even * 33) ^ text[index];
            else
                odd = (odd * 33) ^ text[index];
        }

        return even + odd * 1566083941;
    }

    public int Next()
    {
        // Both positions run from 1 to 55 and wrap; the first call uses 1 and 22.
        _position = _position % Length + 1;
        _laggedPosition = _laggedPosition % Length + 1;
        int difference = _table[_position] - _table[_laggedPosition];
        // Keeps int.MaxValue out of the results.
        return _table[_position] = difference == Modulus ? Modulus - 1 : Wrap(difference);
    }

    private static int Wrap(int value) => value < 0 ? value + Modulus : value;
}
