namespace Brakmoor.Client.Ui.Kit;

/// <summary>A value that eases out towards a target.</summary>
public struct Glide
{
    private float _from, _to, _seconds, _passed;

    public float Value { get; private set; }

    /// <summary>Starts moving to a target. A duration of 0 sets the value immediately.</summary>
    public void To(float target, float seconds)
    {
        _from = Value;
        _to = target;
        _seconds = seconds;
        _passed = 0;
        if (seconds <= 0)
            Value = target;
    }

    public void JumpTo(float target) => Value = _to = target;

    /// <summary>Advances the animation. Returns true if the value changed.</summary>
    public bool Step(float seconds)
    {
        if (Value.Equals(_to))
            return false;

        _passed += seconds;
        Value = _passed >= _seconds ? _to : _from + (_to - _from) * Ease.Out(_passed / _seconds);
        return true;
    }
}
