/*
 * Ages a line from Play until LifeTime, sampling its width and colours at the fraction of life
 * passed. Losing the muzzle ends it early.
 */
namespace Brakmoor.Client.Render.Effects;

/// <summary>A ray whose width and two colours follow curves over its lifetime.</summary>
public sealed class LineRendererEffect : LineEffect
{
    private float _age;

    /// <summary>Seconds.</summary>
    public float LifeTime { get; set; } = 5;

    public required Curve WidthCurve { get; init; }

    /// <summary>The colours of the outer glow.</summary>
    public required Gradient Colours { get; init; }

    public required Gradient CoreColours { get; init; }

    public override void Play()
    {
        base.Play();
        // A reused instance still holds its old age, which would end the new ray at once.
        _age = 0;
        Show(0);
    }

    protected override void OnUpdate()
    {
        _age += Clock.Delta;
        // Stopping at LifeTime keeps the fraction below 1.
        if (_age >= LifeTime || AttachTarget == null)
            Stop();
        else
            Show(_age / LifeTime);
    }

    private void Show(float fraction)
    {
        Line.Width = WidthCurve.Evaluate(fraction);
        Line.OwnMaterial.Set(MaterialProperty.Colour, Colours.Evaluate(fraction));
        Line.OwnMaterial.Set(MaterialProperty.SecondColour, CoreColours.Evaluate(fraction));
    }
}
