namespace Brakmoor.Client.Render.Effects;

/// <summary>Animates the shield on its object: it forms, flashes when hit, and dissolves.</summary>
public sealed class ShieldAbilityVFXController : Component
{
    private const float FlashSeconds = 0.18f, FlashBrightness = 0.9f;

    private Phase? _phase;
    private float _elapsed, _flashLeft;

    public required Phase ShowPhase { get; init; }
    public required Phase HidePhase { get; init; }

    public Colour Tint { set => Material.Set(MaterialProperty.Colour, value); }

    private Material Material => field ??= SceneObject.Require<Renderer>().OwnMaterial;

    public void Show() => Play(ShowPhase);

    public void Hide() => Play(HidePhase);

    /// <summary>A running flash is not restarted, so that continuous fire flickers instead of washing the shield out.</summary>
    public void Flash()
    {
        if (_flashLeft <= 0)
            _flashLeft = FlashSeconds;
    }

    protected override void OnUpdate()
    {
        _elapsed += Clock.Delta;
        _flashLeft = MathF.Max(0, _flashLeft - Clock.Delta);
        Apply();
    }

    private void Play(Phase phase)
    {
        _phase = phase;
        _elapsed = 0;
        Apply();
    }

    private void Apply()
    {
        if (_phase == null)
            return;

        Material.Set(MaterialProperty.Dissolve, _phase.DissLevel.Evaluate(_elapsed));
        Material.Set(MaterialProperty.Brightness, _phase.Brightness.Evaluate(_elapsed) + FlashBrightness * _flashLeft / FlashSeconds);
    }

    /// <summary>Curves over seconds. Their last values hold until the next phase.</summary>
    public sealed record Phase(Curve DissLevel, Curve Brightness);
}
