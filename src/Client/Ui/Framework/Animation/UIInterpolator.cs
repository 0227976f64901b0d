namespace Brakmoor.Client.Ui.Framework;

/// <summary>Applies a fraction, from 0 at the start to 1 at the finish, to some UI property.</summary>
public abstract class UIInterpolator : Component
{
    private float _Fraction;

    /// <summary>Runs from the finish to the start.</summary>
    public bool Inverted { get; init; }

    /// <summary>Remaps the fraction before it is applied.</summary>
    public Curve? RemapCurve { get; init; }

    /// <summary>Receives the same fraction, remapped but not inverted.</summary>
    public UIInterpolator? PassTarget { get; init; }

    public bool Initialized { get; private set; }

    /// <summary>Returns the last fraction set, before remapping.</summary>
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
