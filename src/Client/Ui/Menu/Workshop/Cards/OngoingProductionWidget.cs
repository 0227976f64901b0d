using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A bench at work. It counts down by the device's clock, and leaves it to its host to decide that the work is done.</summary>
public sealed class OngoingProductionWidget : WorkshopProductionWidgetBase
{
    /// <summary>The bar moves in this many steps, so that the screen is not redrawn in every frame.</summary>
    private const float ProgressSteps = 1000;

    private const float SwayDegrees = 1.5f, SwayRate = 2.2f;

    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    private readonly Countdown _TimeRemaining = new(TextStyles.Amount) { Colour = Hue.Gorse };
    private readonly Button _CancelButton = CreateCancelButton();
    private readonly Button _BoostButton = new("Workshop/Slot/SpeedUp", "speed-boost") { Grow = 1, Height = ButtonHeight };
    private readonly Image _welder = new(WorkshopPictures.Welder) { Right = 0, Top = 0, Components = [new Canvas()] };
    private TimeSpan _ProductionDuration;
    private DateTime _CompletionTime;

    public OngoingProductionWidget() : base(WorkshopPictures.Working, new WorkshopProductionWidgetCore(Hue.Gorse))
    {
        Core.Status.Children = [_TimeRemaining];
        _welder.Box.Pivot = WorkshopPictures.WelderPivot;
        Children = [Core, _welder, Front(Foot(_CancelButton, _BoostButton))];
    }

    public Action OnCancelButtonClicked { set => _CancelButton.Clicked = value; }

    public Action OnBoostButtonClicked { set => _BoostButton.Clicked = value; }

    public Action? OnTimerCompleted { get; set; }

    private TimeSpan TimeLeft => _CompletionTime - _TimeProvider.GetUtcNow().UtcDateTime;

    public void SetupTimer(DateTime completionTime)
    {
        _CompletionTime = completionTime;
        _ProductionDuration = Core.GetRecipeDuration();
        _TimeRemaining.Start(() => TimeLeft, () => OnTimerCompleted?.Invoke());
        ShowProgress();
    }

    protected override void OnUpdate()
    {
        ShowProgress();
        _welder.Box.LocalRotation = Quaternion.Euler(0, 0, SwayDegrees * (float)Math.Sin(Clock.RealNow * SwayRate));
    }

    private void ShowProgress()
    {
        float shareLeft = _ProductionDuration > TimeSpan.Zero ? MathX.Clamp01((float)(TimeLeft / _ProductionDuration)) : 0;
        SetProductionProgress(MathF.Round((1 - shareLeft) * ProgressSteps) / ProgressSteps);
    }
}
