using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>A badge on the parent's upper right corner that pops in and out. A change made while hidden is played when shown.</summary>
public abstract class AnimatedBadgeNotificationWidget : BadgeNotificationWidget
{
    /// <summary>The holder shares its centre with the badge, and has room for a long number.</summary>
    private const float HolderSize = 128, Margin = (HolderSize - Badge.Side) / 2;

    private readonly Entrance _entrance;
    private readonly Badge _badge;
    private bool _isAnimationScheduled;

    protected AnimatedBadgeNotificationWidget() => Children =
    [
        _entrance = new Entrance(Motion.Reward)
        {
            Right = -Badge.Overhang - Margin,
            Top = -Badge.Overhang - Margin,
            Width = HolderSize,
            Height = HolderSize,
            FromScale = Vector2.Zero,
            Easing = Ease.Pop,
            Children = [_badge = new Badge { Right = Margin, Top = Margin }],
        },
    ];

    /// <summary>Shows the count instead of a dot.</summary>
    public bool ShowsCount { get; init; }

    public bool IsVisible { get; private set; }

    protected override void UpdateVisual(bool visible, int count, bool initialUpdate)
    {
        IsVisible = visible;
        if (visible && ShowsCount)
            _badge.Value = count.ToSpacedString();

        _isAnimationScheduled = !initialUpdate;
        if (_entrance.IsRunning)
            PlayAnimation();
    }

    protected override void OnEnabled() => PlayAnimation();

    private void PlayAnimation()
    {
        _entrance.Driver.SetTargetFraction(IsVisible ? 1 : 0);
        if (!_isAnimationScheduled)
            _entrance.Driver.SnapToTarget();
        _isAnimationScheduled = false;
    }
}
