namespace Brakmoor.Engine.Rendering;

/// <summary>An <see cref="InstancedRenderer"/> whose copies shrink away with distance.</summary>
public sealed class FadedInstancedRenderer : InstancedRenderer
{
    /// <summary>Where the fade begins, as a fraction of <see cref="InstancedRenderer.MaxRenderDistance"/>.</summary>
    public float BeginFadeFraction { get; init; } = 0.75f;

    protected override void SetupMaterial()
    {
        float begin = BeginFadeFraction * MaxRenderDistance;
        OwnMaterial.Set(MaterialProperty.BeginFadeDistanceSqr, begin * begin);
        OwnMaterial.Set(MaterialProperty.EndFadeDistanceSqr, MaxRenderDistance * MaxRenderDistance);
    }
}
