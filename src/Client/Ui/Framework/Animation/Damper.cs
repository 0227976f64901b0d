using System.Collections;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>
/// Draws a number towards its target, in each frame by a part of what is left. Windows, tab pages and press feedback fade so.
/// </summary>
/// <param name="host">Runs the steps; while it is inactive, the number jumps.</param>
/// <param name="part">How much of the gap the present frame closes.</param>
/// <param name="apply">Shows the number.</param>
internal sealed class Damper(Component host, Func<float> part, Action<float> apply)
{
    private const float AlphaSigma = 0.001f;

    private Routine? _routine;
    private Action? _arrived;

    public float Value { get; private set; }

    public float Target { get; private set; }

    public void JumpTo(float target)
    {
        (Target, _arrived) = (target, null);
        Arrive();
    }

    public void MoveTo(float target, Action? arrived = null)
    {
        (Target, _arrived) = (target, arrived);
        if (host.SceneObject.IsActiveInHierarchy)
            host.StartRoutineSafe(Approach(), ref _routine);
        else
            Arrive();
    }

    /// <summary>Ends the way at once; for a host that is switched off in the middle of it.</summary>
    public void Finish()
    {
        if (_routine != null && Value != Target)
            Arrive();
    }

    /// <summary>Goes on with a way that was broken off; for a host that is switched on again.</summary>
    public void Resume()
    {
        if (Value != Target)
            MoveTo(Target, _arrived);
    }

    private IEnumerator Approach()
    {
        while (MathF.Abs(Target - Value) > AlphaSigma)
        {
            yield return null;
            apply(Value = MathX.Lerp(Value, Target, part()));
        }

        Arrive();
    }

    private void Arrive()
    {
        var arrived = _arrived;
        _arrived = null;
        host.StopRoutineSafe(ref _routine);
        apply(Value = Target);
        arrived?.Invoke();
    }
}
