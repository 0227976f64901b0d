using Brakmoor.Client.Render;

namespace QV.Gameplay.Weapons;

/// <summary>Where the pellets of a cone fly, in halves of its width. The innermost comes first.</summary>
public sealed class ShotgunDistributionConfig(IReadOnlyList<Vector2> points) : SingletonConfigAsset<ShotgunDistributionConfig>
{
    public IReadOnlyList<Vector2> Points => points;

    /// <summary>Twelve pellets, as many in each band of equal width: denser in the middle, so that good aim pays at a distance.</summary>
    /// <remarks>Negative radii start a circle at the bottom, and a count of 4/3 puts two pellets at a right angle: no rows form.</remarks>
    public static CircleDistributionGenerator CreateGenerator() =>
        new(new(0.083f, 1), new(-0.167f, 1), new(0.292f, 4 / 3f), new(-0.458f, 4 / 3f), new(0.667f, 3), new(-0.917f, 3));

    [Asset("Config/" + nameof(ShotgunDistributionConfig))]
    private static ShotgunDistributionConfig Shipped()
    {
        var generator = CreateGenerator();
        generator.OnGenerate();
        return generator.OnSaveToSO();
    }
}
