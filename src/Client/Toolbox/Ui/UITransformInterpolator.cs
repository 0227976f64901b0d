/*
 * Blends the box properties chosen in Settings between those of StartState and FinishState and
 * writes them to one box. Each call reads both elements afresh, so placeholders that have moved
 * since the last call are followed. A property whose flag is missing stays untouched.
 */
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Moves a box from the position of one element to that of another, usually two empty placeholders.</summary>
public sealed class UITransformInterpolator : UIInterpolator
{
    /// <summary>The properties that are interpolated between the two states.</summary>
    [Flags]
    public enum Parts
    {
        InterpolatePivot = 1,
        InterpolateOffsetMin = 2,
        InterpolateOffsetMax = 4,
        InterpolateAnchorsMin = 8,
        InterpolateAnchorsMax = 16,
        InterpolatePosition = 32,
        InterpolateLocalScale = 64,
    }

    /// <summary>
    /// Moves the pivot alone unless more flags are set. They combine by |: InterpolatePosition |
    /// InterpolateLocalScale is 32 + 64 = 96.
    /// </summary>
    public Parts Settings { get; init; } = Parts.InterpolatePivot;

    /// <summary>The element to move; null moves this component's own object.</summary>
    public Element? TargetOverride { get; init; }

    public Element? StartState { get; set; }
    public Element? FinishState { get; set; }

    protected override void OnSetInterpolationFraction(float fraction)
    {
        // While either element is null or destroyed, the box keeps what it was last given.
        if (StartState.IfAlive()?.Box is not { } start || FinishState.IfAlive()?.Box is not { } finish)
            return;

        var box = TargetOverride?.Box ?? (Box)Transform;
        // A fraction of 1.2 counts as 1, so the box cannot overshoot the finish.
        float part = MathX.Clamp01(fraction);
        if (Moves(Parts.InterpolatePivot))
            box.Pivot = Vector2.Lerp(start.Pivot, finish.Pivot, part);
        if (Moves(Parts.InterpolateOffsetMin))
            box.OffsetMin = Vector2.Lerp(start.OffsetMin, finish.OffsetMin, part);
        if (Moves(Parts.InterpolateOffsetMax))
            box.OffsetMax = Vector2.Lerp(start.OffsetMax, finish.OffsetMax, part);
        if (Moves(Parts.InterpolateAnchorsMin))
            box.AnchorMin = Vector2.Lerp(start.AnchorMin, finish.AnchorMin, part);
        if (Moves(Parts.InterpolateAnchorsMax))
            box.AnchorMax = Vector2.Lerp(start.AnchorMax, finish.AnchorMax, part);
        if (Moves(Parts.InterpolatePosition))
            box.Position = Vector3.Lerp(start.Position, finish.Position, part);
        if (Moves(Parts.InterpolateLocalScale))
            box.LocalScale = Vector3.Lerp(start.LocalScale, finish.LocalScale, part);
    }

    /// <summary>
    /// True if the flag is among those set: with Settings at 96, 96 &amp; 32 is 32, but 96 &amp; 1
    /// is 0.
    /// </summary>
    private bool Moves(Parts part) => (Settings & part) != 0;
}
