namespace QV.Gameplay.Weapons;

/// <summary>Where the pellets of a cone fly, in halves of its width. The innermost comes first.</summary>
public sealed class ShotgunDistributionConfig : SingletonConfigAsset<ShotgunDistributionConfig>
{
    private const int Pellets = 12;

    /// <summary>Points that are this far apart on a spiral leave no gaps and no rows.</summary>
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
