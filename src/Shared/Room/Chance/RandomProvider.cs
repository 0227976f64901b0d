namespace GameServerCommon.RandomProvider;

/// <summary>Seeded random numbers, so that a match can be reproduced.</summary>
public sealed class RandomProvider(int seed) : IRandomProvider
{
    private readonly Random _random = new(seed);

    public double Range(double min, double max) => min + (max - min) * _random.NextDouble();

    public float Range(float min, float max) => min + (max - min) * _random.NextSingle();

    public int Range(int min, int max) => _random.Next(min, max);

    public int Next() => _random.Next();
}
