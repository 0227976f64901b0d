namespace Brakmoor.Client.Ui.Kit;

/// <summary>The damage of a hit. It pops in when enabled, holds, and fades out.</summary>
public sealed class DamageNumber : Text
{
    private const float StrikeSeconds = .12f, StrikeScale = 1.4f;

    /// <summary>The fraction of its lifetime after which it starts to fade.</summary>
    private const float Hold = .6f;

    private float _age;

    public DamageNumber() : base(TextStyles.Heading) => Halo = Hue.Halo;

    /// <param name="life">From 0 to 1, at which it is gone.</param>
    public void Show(int damage, bool isCritical, float life)
    {
        Style = isCritical ? TextStyles.Title : TextStyles.Heading;
        Colour = (isCritical ? Hue.Gorse : Hue.Bone).Fade(1 - Ease.In(MathX.Clamp01((life - Hold) / (1 - Hold))));
        Number = damage;
    }

    protected override void OnEnabled()
    {
        _age = 0;
        Box.LocalScale = new Vector3(StrikeScale);
    }

    protected override void OnUpdate()
    {
        _age += Clock.Delta;
        Box.LocalScale = new Vector3(MathX.Lerp(StrikeScale, 1, Ease.Out(MathX.Clamp01(_age / StrikeSeconds))));
    }
}
