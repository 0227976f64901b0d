/*
 * Shows the running holiday as a tile on the home screen. Refresh does the work: it hides the tile
 * when no event runs, and otherwise sets the pictures, countdown, grey tone and points. Three
 * signals, the end of the countdown and a wait for the free points lead back to it.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The home screen's holiday button, with the time left and the points waiting. It is there only during a holiday.</summary>
public sealed class HolidayButtonWidget : HomeTile
{
    [Dependency] private readonly HolidayService _HolidayService = null!;

    private readonly Image _emblem = new() { Inset = 4 };
    private readonly Countdown _Timer = new();
    private readonly CanvasGroup _Desaturator = new();
    private Routine? _FreePointsRoutine;

    public HolidayButtonWidget()
    {
        Components = [_Desaturator];
        Picture.Children = [_emblem];
        Detail.Children = [_Timer];
        Clicked = OnButtonClicked;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen<HolidayEventUpgradedSignal>(_ => Refresh());
        this.Listen<PlayerLevelChangedSignal>(_ => Refresh());
        this.Listen<ItemAddedSignal>(_ => Refresh());
    }

    protected override void Refresh()
    {
        IsActive = _HolidayService.EventInProgress;
        if (!IsActive)
            return;

        var type = _HolidayService.CurrentHolidayType;
        Title.SetLocalized($"Holidays/Title/{type}");
        Sky.Sprite = HolidayEmblems.SkyOf(type).Sized(PictureSize, PictureSize);
        _emblem.Sprite = HolidayEmblems.All.Find($"{type}");
        // The added fraction of a second lets the event be over when Refresh runs at the end, so
        // that it hides the tile.
        _Timer.Start(() => TimeSpan.FromSeconds(_HolidayService.EventTimeLeft + HolidayPanel.SafetySeconds), Refresh);
        _Desaturator.Grey = _HolidayService.HolidayRequirementsMet ? 0 : 1;

        // Free points count only once they are ready: 30 held and 20 free show 50 when ready, and
        // 30 before that.
        int points = _HolidayService.ReadyToUsePoints + (_HolidayService.FreePointsReady ? _HolidayService.FreePoints : 0);
        News = points > 0 && !_HolidayService.EventCompleted ? points.ToSpacedString() : null;
        // The wait ends in Refresh, which then finds the points ready and starts no further wait.
        if (IsRunning && !_HolidayService.FreePointsReady)
            this.StartRoutineSafe(RoutineUtils.WaitUntilTask(() => _HolidayService.FreePointsReady, Refresh), ref _FreePointsRoutine);
    }

    private void OnButtonClicked()
    {
        if (!_HolidayService.HolidayRequirementsMet)
            _HolidayService.NotifyRequirementFault();
        else if (_HolidayService.EventInProgress)
            Open(nameof(HolidayPanel));
    }
}
