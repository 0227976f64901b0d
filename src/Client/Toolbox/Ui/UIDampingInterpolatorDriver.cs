namespace Brakmoor.Client.Ui.Framework;

/// <summary>Starts quickly and slows down as it nears its target.</summary>
public class UIDampingInterpolatorDriver : UIInterpolatorDriver
{
    public float Damping { get; init; } = 7;

    /// <summary>Starts slowly and speeds up.</summary>
    public bool Inverted { get; init; }

    /// <summary>Moving towards 0 mirrors moving towards 1.</summary>
    public bool Symmetrical { get; init; }

    protected override float GetNextFraction()
    {
        float distance = MathF.Abs(TargetFraction - CurrentFraction);
        bool speedsUp = (Symmetrical && CurrentFraction >= TargetFraction) != Inverted;
        float step = Speed * FrameTime * Damping * (speedsUp ? 1 - distance : distance);
        return MathX.MoveTowards(CurrentFraction, TargetFraction, Math.Max(step, Epsylon));
    }
}

/// <summary>A damping driver that cuts the slow tail of hiding short.</summary>
public sealed class UIExpeditedInterpolatorDriver : UIDampingInterpolatorDriver
{
    public float Cutoff { get; init; } = 0.1f;

    protected override float Epsylon => TargetFraction > 0.5f ? base.Epsylon : Cutoff;
}
