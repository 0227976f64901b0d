namespace Brakmoor.Client.Ui.Framework;

/// <summary>A part of a screen that starts hidden and fades in while it moves to its position.</summary>
public class Entrance : Element
{
    private readonly CanvasGroup _group = new();

    /// <param name="seconds">How long its driver takes.</param>
    public Entrance(float seconds)
    {
        var arrival = new Arrival(this);
        Interpolator = new UIInterpolatorGroup(arrival);
        Driver = new UICurveInterpolationDriver { TransitionTime = seconds };
        Components = [_group, arrival, Interpolator, Driver];
    }

    /// <summary>0 is hidden, 1 is in its final position.</summary>
    public UIInterpolatorGroup Interpolator { get; }

    public UIInterpolatorDriver Driver { get; }

    /// <summary>The start offset from the final position; y points up.</summary>
    public Vector2 From { get; init; }

    public Vector2 FromScale { get; init; } = Vector2.One;

    /// <summary>False lets clicks through to what is behind it.</summary>
    public bool TakesClicks { set => _group.BlocksPointer = value; }

    public Func<float, float> Easing { get; init; } = Ease.Out;

    /// <summary>Hides it again, ready to be replayed.</summary>
    public void Rewind() => Driver.SnapTo(0);

    private void Show(float fraction)
    {
        float eased = Easing(fraction);
        _group.Alpha = Ease.Out(fraction);
        Box.LocalPosition = new Vector3(From * (1 - eased), 0);
        Box.LocalScale = new Vector3(Vector2.Lerp(FromScale, Vector2.One, eased), 1);
    }

    private sealed class Arrival(Entrance entrance) : UIInterpolator
    {
        protected override void OnSetInterpolationFraction(float fraction) => entrance.Show(fraction);
    }
}
