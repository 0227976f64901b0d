using System.Collections;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>
/// Moves a value towards its target by a fraction of the remaining distance per frame. Used for fades and press feedback.
/// </summary>
/// <param name="host">Runs the routine; while it is inactive, the value snaps to its target.</param>
/// <param name="part">Returns the fraction of the remaining distance to cover in this frame.</param>
/// <param name="apply">Applies the value.</param>
internal sealed class Damper(Component host, Func<float> part, Action<float> apply)
{
    private const float AlphaSigma = 0.001f;

    private Routine? _routine;
    private Action? _arrived;

    public float Value { get; private set; }

    public float Target { get; private set; }

    public void JumpTo(float target)
    {
        Target = target;
        _arrived = null;
        Arrive();
    }

    public void MoveTo(float target, Action? arrived = null)
    {
        Target = target;
        _arrived = arrived;
        if (host.SceneObject.IsActiveInHierarchy)
            host.StartRoutineSafe(Approach(), ref _routine);
        else
            Arrive();
    }

    /// <summary>Snaps to the target. Call it when the host is disabled during a move.</summary>
    public void Finish()
    {
        if (_routine != null && Value != Target)
            Arrive();
    }

    /// <summary>Resumes an interrupted move. Call it when the host is enabled again.</summary>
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
            Value = MathX.Lerp(Value, Target, part());
            apply(Value);
        }

        Arrive();
    }

    private void Arrive()
    {
        var arrived = _arrived;
        _arrived = null;
        host.StopRoutineSafe(ref _routine);
        Value = Target;
        apply(Value);
        arrived?.Invoke();
    }
}
