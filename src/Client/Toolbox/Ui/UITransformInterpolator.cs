using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Moves a box from the position of one element to that of another, usually two empty placeholders.</summary>
public sealed class UITransformInterpolator : UIInterpolator
{
    /// <summary>The properties that are interpolated between the two states.</summary>
    [Flags]
    public enum Parts { Pivot = 1, OffsetMin = 2, OffsetMax = 4, AnchorsMin = 8, AnchorsMax = 16, Position = 32, LocalScale = 64 }

    public Parts Settings { get; init; } = Parts.Pivot;

    /// <summary>The element to move; null moves this component's own object.</summary>
    public Element? TargetOverride { get; init; }

    public Element? StartState { get; set; }
    public Element? FinishState { get; set; }

    protected override void OnSetInterpolationFraction(float fraction)
    {
        if (StartState.IfAlive()?.Box is not { } start || FinishState.IfAlive()?.Box is not { } finish)
            return;

        var box = TargetOverride?.Box ?? (Box)Transform;
        var part = MathX.Clamp01(fraction);
        if (Moves(Parts.Pivot))
            box.Pivot = Vector2.Lerp(start.Pivot, finish.Pivot, part);
        if (Moves(Parts.OffsetMin))
            box.OffsetMin = Vector2.Lerp(start.OffsetMin, finish.OffsetMin, part);
        if (Moves(Parts.OffsetMax))
            box.OffsetMax = Vector2.Lerp(start.OffsetMax, finish.OffsetMax, part);
        if (Moves(Parts.AnchorsMin))
            box.AnchorMin = Vector2.Lerp(start.AnchorMin, finish.AnchorMin, part);
        if (Moves(Parts.AnchorsMax))
            box.AnchorMax = Vector2.Lerp(start.AnchorMax, finish.AnchorMax, part);
        if (Moves(Parts.Position))
            box.Position = Vector3.Lerp(start.Position, finish.Position, part);
        if (Moves(Parts.LocalScale))
            box.LocalScale = Vector3.Lerp(start.LocalScale, finish.LocalScale, part);
    }

    private bool Moves(Parts part) => (Settings & part) != 0;
}
