using System.Buffers.Binary;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>
/// The rules' random generator. Its seed is saved, so client and backend draw the same numbers; draw only inside commands.
/// </summary>
public sealed class RandomModule : SharedLogicModule<RandomModuleState>
{
    private const long Multiplier = 9301;
    private const long Increment = 49297;
    private const int Modulus = 233280;

    public override int MakeDefaultStatePriority => 1000;

    public override void MakeDefaultState()
    {
        base.MakeDefaultState();
        int endOfPlayerId = BinaryPrimitives.ReadInt32LittleEndian(SharedLogic.PlayerId.ToByteArray().AsSpan(12));
        State.RandomSeed = Math.Abs(endOfPlayerId % Modulus);
    }

    /// <summary>From 0 (inclusive) to 1 (exclusive).</summary>
    public decimal Random()
    {
        State.RandomSeed = (int)((State.RandomSeed * Multiplier + Increment) % Modulus);
        return (decimal)State.RandomSeed / Modulus;
    }

    /// <summary>From 0 (inclusive) to <paramref name="max"/> (exclusive).</summary>
    public int RandomInt(int max) => (int)(Random() * max);

    public int RandomInt(int min, int max) => min + RandomInt(max - min);

    public decimal RandomDecimal(decimal min, decimal max) => min + Random() * Math.Abs(max - min);

    public void RandomBytes(byte[] data)
    {
        for (int index = 0; index < data.Length; index++)
            data[index] = (byte)RandomInt(byte.MaxValue);
    }

    public T RandomElement<T>(IReadOnlyList<T> list) => list[RandomInt(0, list.Count)];

    /// <summary>Picks an element by weight; returns the default value if the total weight is 0.</summary>
    public T? ChooseByRandom<T>(IEnumerable<T> collection, Func<T, decimal> weight) =>
        ChooseByPredefinedRandom(collection, weight, Random());

    public T? ChooseByPredefinedRandom<T>(IEnumerable<T> collection, Func<T, decimal> weight, decimal fraction)
    {
        decimal target = fraction * collection.Sum(weight);
        foreach (var element in collection)
        {
            if (target < weight(element))
                return element;

            target -= weight(element);
        }

        return default;
    }
}
