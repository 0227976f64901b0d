namespace Brakmoor.Client.Render.Effects;

/// <summary>Gives renderers one material, and lets it dissolve and change its two colours over time.</summary>
public sealed class DissolveWithTime : Component
{
    private static readonly Curve Steady = Curve.Linear((0, 0), (1, 1));

    private float? _elapsed;

    public IReadOnlyList<Renderer> Renderers { get; init; } = [];

    /// <summary>Seconds before the transitions begin.</summary>
    public float Delay { get; init; }

    /// <summary>Whether the start values are shown during the delay.</summary>
    public bool ResetOnPlay { get; init; } = true;

    /// <summary>Whether the dissolve level changes.</summary>
    public bool AnimateDissolve { get; init; } = true;

    public float DissolveTime { get; init; } = 1;
    public float StartDissolveValue { get; init; }
    public float FinishDissolveValue { get; init; }
    public Curve DissolveCurve { get; init; } = Steady;

    /// <summary>Whether the material's second colour changes.</summary>
    public bool CorpseColor { get; init; } = true;

    public float CorpseColorTransitionTime { get; init; } = 1;
    public Vector4 CorpseStartColor { get; init; }
    public Vector4 CorpseFinishColor { get; init; }
    public Curve CorpseColorCurve { get; init; } = Steady;

    /// <summary>Whether the material's colour changes.</summary>
    public bool FresnelColor { get; init; } = true;

    public float FresnelColorTransitionTime { get; init; } = 1;
    public Vector4 FresnelStartColor { get; init; }
    public Vector4 FresnelFinishColor { get; init; }
    public Curve FresnelColorCurve { get; init; } = Steady;

    /// <summary>The material that its renderers share after playing starts. Other renderers may use it too.</summary>
    public Material? AnimatedMaterial { get; private set; }

    public void PlayEffect()
    {
        if (Renderers.Count == 0)
            return;

        AnimatedMaterial = Renderers[0].OwnMaterial;
        foreach (var renderer in Renderers)
            renderer.Material = AnimatedMaterial;

        _elapsed = -Delay;
        if (Delay <= 0 || ResetOnPlay)
            Show(AnimatedMaterial, _elapsed.Value);
    }

    protected override void OnUpdate()
    {
        _elapsed += Clock.Delta;
        if (_elapsed >= 0 && AnimatedMaterial != null)
            Show(AnimatedMaterial, _elapsed.Value);
    }

    /// <summary>Returns 0 during the delay and 1 at the end, whatever the curve's last key is.</summary>
    private static float ProgressAt(float elapsed, float seconds, Curve curve)
    {
        if (elapsed < 0)
            return 0;

        return elapsed < seconds ? MathX.Clamp01(curve.Evaluate(elapsed / seconds)) : 1;
    }

    private void Show(Material material, float elapsed)
    {
        if (AnimateDissolve)
        {
            float progress = ProgressAt(elapsed, DissolveTime, DissolveCurve);
            material.Set(MaterialProperty.Dissolve, MathX.Lerp(StartDissolveValue, FinishDissolveValue, progress));
        }

        if (CorpseColor)
        {
            float progress = ProgressAt(elapsed, CorpseColorTransitionTime, CorpseColorCurve);
            material.Set(MaterialProperty.SecondColour, Vector4.Lerp(CorpseStartColor, CorpseFinishColor, progress));
        }

        if (FresnelColor)
        {
            float progress = ProgressAt(elapsed, FresnelColorTransitionTime, FresnelColorCurve);
            material.Set(MaterialProperty.Colour, Vector4.Lerp(FresnelStartColor, FresnelFinishColor, progress));
        }
    }
}
