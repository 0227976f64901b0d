namespace Brakmoor.Engine.Scenes;

/// <summary>
/// What a routine yields to pause. Yielding null waits for the next frame; yielding an enumerator or a routine waits
/// for its end. A wait is stateless, so a loop may reuse the same instance.
/// </summary>
public abstract class Wait
{
    /// <summary>Resumes after this frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new Condition(static () => true, true);

    /// <summary>Waits in game time.</summary>
    public static Wait Seconds(float seconds) => new Pause(seconds, isReal: false);

    /// <summary>Waits in real time, whatever the speed of the game.</summary>
    public static Wait RealSeconds(float seconds) => new Pause(seconds, isReal: true);

    /// <summary>Waits for a condition, checked once per frame from the next frame on.</summary>
    public static Wait Until(Func<bool> condition) => new Condition(condition, true);

    public static Wait While(Func<bool> condition) => new Condition(condition, false);

    /// <param name="passed">Game time since the wait began.</param>
    /// <param name="reallyPassed">Real time since the wait began.</param>
    internal abstract bool IsOverAfter(double passed, double reallyPassed);

    private sealed class Condition(Func<bool> condition, bool awaited) : Wait
    {
        internal override bool IsOverAfter(double passed, double reallyPassed) => condition() == awaited;
    }

    private sealed class Pause(float seconds, bool isReal) : Wait
    {
        internal override bool IsOverAfter(double passed, double reallyPassed) => Clock.HasPassed(seconds, isReal ? reallyPassed : passed);
    }
}
