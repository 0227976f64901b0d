namespace Brakmoor.Engine.Scenes;

/// <summary>The time of one world, in seconds.</summary>
public sealed class Clock
{
    /// <summary>The length of a physics step.</summary>
    public const float Step = 0.02f;

    /// <summary>A frame never simulates more than this.</summary>
    public const float LongestFrame = 0.1f;

    /// <summary>A tolerance, so that frames that add up to a duration reach it despite rounding.</summary>
    private const double Rounding = 1e-6;

    private double _unstepped;

    /// <summary>Speed of the game's time; 0 stops it.</summary>
    public float Scale { get; set => field = MathX.Clamp(value, 0, 100); } = 1;

    /// <summary>Length of this frame in game time.</summary>
    public float Delta { get; private set; }

    /// <summary>Length of this frame in real time.</summary>
    public float RealDelta { get; private set; }

    /// <summary>Game time since the world began.</summary>
    public double Now { get; private set; }

    /// <summary>Real time since the world began, as of the start of this frame.</summary>
    public double RealNow { get; private set; }

    public int Frame { get; private set; }

    /// <summary>Physics steps made so far.</summary>
    public long Steps { get; private set; }

    /// <summary>The interpolation factor between the last physics step and the next, 0 to 1.</summary>
    public float StepBlend => MathX.Clamp01((float)(_unstepped / Step));

    internal static bool HasPassed(double span, double passed) => !(passed < span - Rounding);

    internal void Advance(float seconds)
    {
        RealDelta = float.IsFinite(seconds) ? Math.Max(seconds, 0) : 0;
        Delta = Math.Min(RealDelta, LongestFrame) * Scale;
        RealNow += RealDelta;
        Now += Delta;
        _unstepped += Delta;
        Frame++;
    }

    /// <summary>Consumes one physics step from the accumulated time, if one is due.</summary>
    internal bool TakeStep()
    {
        if (!HasPassed(Step, _unstepped))
            return false;

        _unstepped -= Step;
        Steps++;
        return true;
    }
}
