using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>
/// The column of the menu's toasts. They take the place of a screen's title for a moment, and leave the content free.
/// Notices start one per frame, without waiting for earlier ones. One that is shown already stays longer instead, so that quick upgrades
/// do not fill the screen.
/// </summary>
public sealed class MenuNotificationsManager : Element
{
    private const int AboveWindows = 400;

    /// <summary>Up to where the top bar's currencies begin on the fullest screen.</summary>
    private const float ColumnWidth = 792;

    private const float TopBarHeight = 120;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly AudioService _AudioService = null!;
    [Dependency] private readonly DeveloperService _DeveloperService = null!;
    [Dependency] private readonly UIManager _UIManager = null!;

    private readonly Queue<MenuNotificationDescriptor> _NotificationQueue = [];
    private readonly Stack<MenuNotificationWidget> _NotificationPool = [];
    private Headline[] _headlines = [];
    private float _headlineAlpha = 1;

    public MenuNotificationsManager()
    {
        Children =
        [
            NotificationsViewport = new Canvas
            {
                Order = AboveWindows, Left = MenuPage.TitleLeft, Top = Space.Inner, Width = ColumnWidth, Flow = Flow.Column,
                Children = [new BattlePassChallengeNotificationWidget()],
            },
        ];
        NotificationsViewport.Box.SizeChanged += CentreColumn;
    }

    public Element NotificationsViewport { get; }

    /// <summary>Skips a toast that is already queued, so that claiming dozens of rewards at once does not fill the screen.</summary>
    public void EnqueueNotification(MenuNotificationDescriptor descriptor)
    {
        if (!_NotificationQueue.Contains(descriptor))
            _NotificationQueue.Enqueue(descriptor);
    }

    protected override void OnStart()
    {
        this.Inject();
        _headlines = [.. _UIManager.SceneObject.AllBelow<Headline>(includeInactive: true)];
        _SignalBus.FireSignal(new NotificationsManagerCreatedSignal(this));
    }

    protected override void OnUpdate()
    {
        if (_DeveloperService.IsDeveloper && World.Input.WasPressed(Key.T) && !World.Screen.Keyboard.IsTyping)
            EnqueueNotification(new MenuNotificationDescriptor("HAVE A NICE DAY!"));

        if (_NotificationQueue.TryDequeue(out var descriptor))
            Show(descriptor);

        FadeHeadlines(NotificationsViewport.Height > 0 ? 0 : 1);
    }

    /// <summary>Centres the column in the top bar as long as it fits there. The gap below the last toast does not count.</summary>
    private void CentreColumn()
    {
        float spareHeight = TopBarHeight + Space.Inner - NotificationsViewport.Height;
        NotificationsViewport.Box.LocalPosition = -Vector3.UnitY * Math.Max(0, spareHeight) / 2;
    }

    private void FadeHeadlines(float target)
    {
        if (_headlineAlpha == target)
            return;

        _headlineAlpha = MathX.MoveTowards(_headlineAlpha, target, World.Clock.RealDelta / Motion.Rise);
        foreach (var headline in _headlines)
            headline.Alpha = _headlineAlpha;
    }

    private void Show(MenuNotificationDescriptor descriptor)
    {
        var toasts = NotificationsViewport.SceneObject.AllBelow<MenuNotificationWidget>();
        if (toasts.Find(toast => toast.Shown == descriptor) is { } same)
            same.Stay();
        else
            ShowNew(descriptor);
        _AudioService.PlaySound2D(descriptor.IconType == MenuNotificationIconType.Fail ? "Error" : "Toast", forceSingle: true);
    }

    private void ShowNew(MenuNotificationDescriptor descriptor)
    {
        if (!_NotificationPool.TryPop(out var widget))
            widget = NotificationsViewport.SceneObject.AddChild(new MenuNotificationWidget { IsActive = false });

        widget.SceneObject.Index = NotificationsViewport.Children.Count - 1;
        widget.OnComplete = _NotificationPool.Push;
        widget.Play(descriptor, this);
    }
}
