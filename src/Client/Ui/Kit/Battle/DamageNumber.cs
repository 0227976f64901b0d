namespace Brakmoor.Client.Ui.Kit;

/// <summary>The damage of a hit: it strikes in, holds, fades and switches itself off, ready for the next one.</summary>
public sealed class DamageNumber : Text
{
    /// <summary>Seconds.</summary>
    private const float Strike = .12f, Hold = .5f, Fade = .3f;

    private float _age;

    public DamageNumber() : base(TextStyles.Heading)
    {
        Halo = Hue.Halo;
        IsActive = false;
    }

    public void Show(int damage, bool isCritical)
    {
        (Style, Colour) = isCritical ? (TextStyles.Title, Hue.Gorse) : (TextStyles.Heading, Hue.Bone);
        Number = damage;
        _age = 0;
        IsActive = true;
    }

    protected override void OnUpdate()
    {
        _age += Clock.Delta;
        Box.LocalScale = new Vector3(MathX.Lerp(1.4f, 1, Ease.Out(MathX.Clamp01(_age / Strike))));
        Colour = Colour.WithOpacity(1 - Ease.In(MathX.Clamp01((_age - Strike - Hold) / Fade)));
        IsActive = _age < Strike + Hold + Fade;
    }
}
