namespace Brakmoor.Client.Render.Effects;

/// <summary>Gives renderers one material, and lets it dissolve and change its two colours over time.</summary>
public sealed class DissolveWithTime : Component
{
    private float? _elapsed;

    public IReadOnlyList<Renderer> Renderers { get; init; } = [];

    /// <summary>Seconds before the transitions begin.</summary>
    public float Delay { get; init; }

    /// <summary>Whether the start values are shown during the delay.</summary>
    public bool ResetOnPlay { get; init; } = true;

    public Transition? Dissolve { get; init; }
    public Transition? CorpseColor { get; init; }
    public Transition? FresnelColor { get; init; }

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
            Show(_elapsed.Value);
    }

    protected override void OnUpdate()
    {
        _elapsed += Clock.Delta;
        if (_elapsed >= 0)
            Show(_elapsed.Value);
    }

    private void Show(float elapsed)
    {
        Set(MaterialProperty.Dissolve, Dissolve);
        Set(MaterialProperty.SecondColour, CorpseColor);
        Set(MaterialProperty.Colour, FresnelColor);

        void Set(MaterialProperty property, Transition? transition)
        {
            if (transition != null)
                AnimatedMaterial?.Set(property, transition.At(elapsed));
        }
    }

    /// <summary>A transition between two values. Always ends at the second, whatever the curve's last key is.</summary>
    public sealed record Transition(Vector4 Start, Vector4 Finish, float Seconds, Curve Curve)
    {
        public Vector4 At(float elapsed) =>
            elapsed < 0 ? Start
            : elapsed >= Seconds ? Finish
            : Vector4.Lerp(Start, Finish, MathX.Clamp01(Curve.Evaluate(elapsed / Seconds)));
    }
}
