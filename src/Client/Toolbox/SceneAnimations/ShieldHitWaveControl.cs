namespace Brakmoor.Client.Toolbox;

/// <summary>Makes its renderer a shell over which a wave runs, by curves over the game time since the program started.</summary>
public sealed class ShieldHitWaveControl : Component
{
    private readonly Material _material = new(Shading.Shell);

    /// <inheritdoc cref="MaterialProperty.WaveRange"/>
    public required Curve CurveRange { get; init; }

    /// <inheritdoc cref="MaterialProperty.WaveDissolve"/>
    public required Curve CurveDissolve { get; init; }

    protected override void OnCreated()
    {
        var renderer = SceneObject.Require<Renderer>();
        renderer.Material = _material.Set(MaterialProperty.Colour, renderer.Material.GetVector(MaterialProperty.Colour));
    }

    protected override void OnUpdate()
    {
        _material.Set(MaterialProperty.WaveRange, CurveRange.Evaluate((float)Clock.Now));
        _material.Set(MaterialProperty.WaveDissolve, CurveDissolve.Evaluate((float)Clock.Now));
    }
}
