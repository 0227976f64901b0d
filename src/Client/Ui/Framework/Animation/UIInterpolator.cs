namespace Brakmoor.Client.Ui.Framework;

/// <summary>Shows a fraction, which runs from 0 at the start to 1 at the finish, as some property of the interface.</summary>
public abstract class UIInterpolator : Component
{
    private float _Fraction;

    /// <summary>It runs from the finish to the start.</summary>
    public bool Inverted { get; init; }

    /// <summary>Bends the fraction before it is used.</summary>
    public Curve? RemapCurve { get; init; }

    /// <summary>Gets the same fraction, bent but not inverted.</summary>
    public UIInterpolator? PassTarget { get; init; }

    public bool Initialized { get; private set; }

    /// <summary>As it was set.</summary>
    public float GetFraction() => _Fraction;

    public void SetFraction(float fraction)
    {
        _Fraction = fraction;
        SetInterpolationFraction(RemapCurve?.Evaluate(fraction) ?? fraction);
    }

    public void SetInterpolationFraction(float fraction)
    {
        Initialize();
        PassTarget.IfAlive()?.SetFraction(fraction);
        OnSetInterpolationFraction(Inverted ? 1 - fraction : fraction);
    }

    public void Initialize(bool force = false)
    {
        if (Initialized && !force)
            return;

        Initialized = true;
        OnInitialize();
    }

    protected virtual void OnInitialize() { }

    protected abstract void OnSetInterpolationFraction(float fraction);
}
