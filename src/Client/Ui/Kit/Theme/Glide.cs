namespace Brakmoor.Client.Ui.Kit;

/// <summary>A number on its way to another one, quick at first.</summary>
public struct Glide
{
    private float _from, _to, _seconds, _passed;

    public float Value { get; private set; }

    /// <summary>Sets out for a target; in no time it is there at once.</summary>
    public void To(float target, float seconds)
    {
        (_from, _to, _seconds, _passed) = (Value, target, seconds, 0);
        if (seconds <= 0)
            Value = target;
    }

    public void JumpTo(float target) => (Value, _to) = (target, target);

    /// <summary>Answers whether it moved.</summary>
    public bool Step(float seconds)
    {
        if (Value.Equals(_to))
            return false;

        _passed += seconds;
        Value = _passed >= _seconds ? _to : _from + (_to - _from) * Ease.Out(_passed / _seconds);
        return true;
    }
}
