namespace QV.Gameplay.Weapons;

/// <summary>Pellet offsets within a cone, in units of its half-width, innermost first.</summary>
public sealed class ShotgunDistributionConfig : SingletonConfigAsset<ShotgunDistributionConfig>
{
    private const int Pellets = 12;

    /// <summary>Points this far apart on a spiral cover a disc evenly.</summary>
    private const float GoldenAngle = 2.399963f;

    [Asset("Config/" + nameof(ShotgunDistributionConfig))]
    public ShotgunDistributionConfig() { }

    /// <summary>Denser towards the middle, so that good aim pays at a distance.</summary>
    public IReadOnlyList<Vector2> Points { get; } =
    [
        .. from pellet in Enumerable.Range(0, Pellets)
           select new Vector2(MathF.Cos(pellet * GoldenAngle), MathF.Sin(pellet * GoldenAngle)) * (pellet + 1) / Pellets,
    ];
}
