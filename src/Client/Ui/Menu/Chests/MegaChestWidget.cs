using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The progress towards the mega chest, and the time until its points expire.</summary>
public sealed class MegaChestWidget : Plate
{
    private const float TextLeft = 176, TextRight = 104;

    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly ChestPicture _picture;
    private readonly Label _name;
    private readonly Body _hint;
    private readonly Countdown _Timer;
    private readonly Bar _progress;
    private readonly Amount _points;
    private readonly IconButton _InfoButton;
    private float _TargetFill;

    public MegaChestWidget() : base(Hue.Slate) => Children =
    [
        new Plate(Hue.EmberDeep) { Left = 0, Width = 152 },
        _picture = new ChestPicture(140) { Left = 6, Bottom = 0 },
        new Row
        {
            Left = TextLeft, Right = TextRight, Top = 10, Height = 44, Gap = Space.Part,
            Children =
            [
                _name = new Label(),
                _hint = new Body { Style = TextStyles.Note, Grow = 1, Lines = 1, Colour = Hue.Fog },
                new Body("Menu/Chests/Mega/Expiry") { Lines = 1, Colour = Hue.Fog },
                _Timer = new Countdown(TextStyles.Amount),
            ],
        },
        new Row
        {
            Left = TextLeft, Right = TextRight, Top = 54, Height = 40, Gap = 12,
            Children =
            [
                _progress = new Bar(Hue.Gorse) { Grow = 1, Height = 24, Parts = 10 },
                new Icon("crown", 28),
                _points = new Amount(),
            ],
        },
        _InfoButton = new IconButton("info", 56) { Right = 24 },
    ];

    public void Setup(ChestProductData megaChestData)
    {
        _picture.Show(megaChestData);
        _name.SetLocalized(megaChestData.NameKey);
        _InfoButton.Clicked = () => _UIWindowsService.OpenChestInfoWindow(megaChestData, isMegaChest: true, _InfoButton);
    }

    public void Refresh(float points, float cost, Func<TimeSpan> timeLeft, Action onTimerComplete)
    {
        _TargetFill = MathX.Clamp01(points / cost);
        _progress.GrowTo(_TargetFill);
        _points.SetLocalized("{0} / {1}", (int)points, (int)cost);
        _hint.SetLocalized(points < cost ? "Menu/Chests/Mega/Progress" : "Menu/Chests/Mega/Ready");
        _Timer.Start(timeLeft, onTimerComplete);
    }

    protected override void OnCreated() => this.Inject();
}
