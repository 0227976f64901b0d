using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>A fixed size, or the current size of another element.</summary>
public readonly record struct LayoutElementState(float PreferredWidth = 0, float PreferredHeight = 0, Element? ReferencedTransform = null)
{
    public float RelevantWidth => ReferencedTransform?.Width ?? PreferredWidth;
    public float RelevantHeight => ReferencedTransform?.Height ?? PreferredHeight;
}

/// <summary>A number at the start and at the finish.</summary>
public readonly record struct InterpolatedValue(float Start, float Finish)
{
    public float At(float fraction) => MathX.Lerp(Start, Finish, fraction);
}

/// <summary>Changes the size of an element, so that its neighbours in a row or column give way.</summary>
public sealed class UILayoutElementInterpolator : UIInterpolator
{
    public bool InterpolatePreferredHeight { get; init; } = true;
    public bool InterpolatePreferredWidth { get; init; }

    /// <summary>The element to resize; null resizes this component's own object.</summary>
    public Element? TargetOverride { get; init; }

    public LayoutElementState StartState { get; set; }
    public LayoutElementState FinishState { get; set; }

    protected override void OnSetInterpolationFraction(float fraction)
    {
        var box = TargetOverride?.Box ?? (Box)Transform;
        if (InterpolatePreferredHeight)
            box.Height = MathX.Lerp(StartState.RelevantHeight, FinishState.RelevantHeight, fraction);
        if (InterpolatePreferredWidth)
            box.Width = MathX.Lerp(StartState.RelevantWidth, FinishState.RelevantWidth, fraction);
    }
}

/// <summary>Changes the gap and the padding of a row or column; null values are left unchanged.</summary>
public sealed class UILayoutGroupInterpolator : UIInterpolator
{
    /// <summary>The element to change; null changes this component's own object.</summary>
    public Element? TargetOverride { get; init; }

    public InterpolatedValue? Spacing { get; init; }
    public InterpolatedValue? TopPadding { get; init; }
    public InterpolatedValue? BottomPadding { get; init; }

    protected override void OnSetInterpolationFraction(float fraction)
    {
        var box = TargetOverride?.Box ?? (Box)Transform;
        if (Spacing is { } spacing)
            box.Gap = spacing.At(fraction);
        if (TopPadding is { } top)
            box.Padding = box.Padding with { Top = MathF.Floor(top.At(fraction)) };
        if (BottomPadding is { } bottom)
            box.Padding = box.Padding with { Bottom = MathF.Floor(bottom.At(fraction)) };
    }
}
