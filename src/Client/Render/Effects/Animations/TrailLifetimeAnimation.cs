namespace Brakmoor.Client.Render.Effects;

/// <summary>Animates the width and tint of the trail on its object, over a lifetime chosen at random for each play.</summary>
public class TrailLifetimeAnimation : VFXAnimation
{
    private float _sourceWidth;

    public float MinLifetime { get; init; } = 1;
    public float MaxLifetime { get; init; } = 1;
    public Curve WidthOverLifetime { get; init; } = Curve.Constant(1);
    public Gradient ColorOverLifetime { get; init; } = new();

    protected TrailRenderer Trail => field ??= SceneObject.Require<TrailRenderer>();

    public override void Play()
    {
        Lifetime = World.Stage.Random.Range(MinLifetime, MaxLifetime);
        base.Play();
    }

    protected override void OnCreated() => _sourceWidth = Trail.Width;

    protected override void SetAnimationFraction(float fraction)
    {
        Trail.Width = _sourceWidth * WidthOverLifetime.Evaluate(fraction);
        Trail.OwnMaterial.Set(MaterialProperty.Colour, ColorOverLifetime.Evaluate(fraction));
    }
}
