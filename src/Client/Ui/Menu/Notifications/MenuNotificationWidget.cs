using System.Collections;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One toast: it drops in, stays for a moment of real time, and leaves.</summary>
public sealed class MenuNotificationWidget : Element
{
    private const float ShowTime = .26f, HideTime = .18f, Drop = 48, PlateHeight = 52;

    private readonly CanvasGroup _fade = new() { BlocksPointer = false };
    private readonly Plate _iconContainer;
    private readonly Icon _icon = new(size: 32) { Colour = Hue.Ink };

    private double _leavesAt;

    public MenuNotificationWidget()
    {
        Height = PlateHeight + Space.Inner;
        Components = [_fade];
        Children =
        [
            new Panel
            {
                Left = 0, Top = 0, Height = PlateHeight, Colour = Hue.Peat, Cut = 16, Flow = Flow.Row,
                Children =
                [
                    _iconContainer = new Plate(Hue.Success) { Width = PlateHeight, Cut = 0, Children = [_icon] },
                    new Row { Padding = (24, 0), Children = [Text = new Label { ForceCase = CapsMode.None }] },
                ],
            },
        ];
    }

    public float StayTime { get; init; } = 2;

    public Text Text { get; }

    public Action<MenuNotificationWidget>? OnComplete { get; set; }

    /// <summary>Null as soon as the toast leaves.</summary>
    public MenuNotificationDescriptor? Shown { get; private set; }

    public void Play(MenuNotificationDescriptor descriptor, Component routineHost)
    {
        Setup(descriptor);
        Shown = descriptor;
        routineHost.StartRoutine(ShowStayHide());
    }

    /// <summary>Begins its stay anew.</summary>
    public void Stay() => _leavesAt = Clock.RealNow + StayTime;

    public void Setup(MenuNotificationDescriptor descriptor)
    {
        Text.Value = descriptor.Message;
        _iconContainer.IsActive = descriptor.IconType != MenuNotificationIconType.None;
        bool isFailure = descriptor.IconType == MenuNotificationIconType.Fail;
        _icon.Image = isFailure ? "warning" : "check";
        _iconContainer.Colour = isFailure ? Hue.Error : Hue.Success;
    }

    private IEnumerator ShowStayHide()
    {
        IsActive = true;
        yield return this.Run(ShowTime, t => Place(Ease.Pop(t)));
        Stay();
        yield return Wait.Until(() => Clock.RealNow >= _leavesAt);
        Shown = null;
        yield return this.Run(HideTime, t => Place(1 - Ease.In(t)));
        IsActive = false;
        OnComplete?.Invoke(this);
    }

    private void Place(float shown)
    {
        _fade.Alpha = shown;
        Box.LocalPosition = new Vector3(0, (1 - shown) * Drop, 0);
    }
}
