/*
 * Fills in the new season's name, colour and number of levels in Setup, then fires a signal that
 * carries this window. Show plays the sound and lets the season's icon grow, so these run with
 * each showing and not with the setup. The one button closes the window, and Enter presses it.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Announces the new season.</summary>
[Window("SeasonStartWindow")]
public sealed class BPSeasonStartWindow : BattlePassWindowBase<bool>
{
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly List<BattlePassLevelDef> _LevelDefs = null!;

    private readonly BattlePassSeasonIconWidget _picture;
    private readonly Text _SeasonName, _promise;

    [Template("Prefabs/UI/Windows/SeasonStartWindow")]
    public BPSeasonStartWindow() => Content =
    [
        new Panel
        {
            Width = NarrowWidth, Height = 848,
            Children =
            [
                _picture = new BattlePassSeasonIconWidget(NarrowWidth, 560, iconSize: 384, iconTop: 56),
                new Label("Menu/UI/BattlePass/Start/Title") { Left = Space.Part, Right = Space.Part, Top = 504, Align = .5f },
                _SeasonName = new Title { Left = Space.Part, Right = Space.Part, Top = 544, Height = 96, Align = .5f },
                _promise = new Body { Left = Space.Part, Right = Space.Part, Top = 640, Lines = 1, Align = .5f, Colour = Hue.Fog },
                CloseButton = CreateMainButton("Menu/UI/BattlePass/Start/Button"),
            ],
        },
    ];

    protected override Pressable? EnterButton => CloseButton;

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        var season = new SeasonLook(_BattlePassService);
        // The number is appended to the translated name here, so the translation itself needs no
        // placeholder for it.
        _SeasonName.Value = $"{_Localization.Get(season.NameKey)} {season.Number}";
        _SeasonName.Colour = season.Colour;
        _promise.SetLocalized("Menu/UI/BattlePass/Start/Text", _LevelDefs.Count);
        // Fired last, so listeners receive a window whose texts are already set.
        SignalBus.FireSignal(new BPSeasonStartWindowOpenedSignal(this));
    }

    public override void Show()
    {
        base.Show();
        _AudioService.PlaySound2D("LevelUp");
        // The scale runs from half to full size: an eased value of 0.5 gives 0.75. Only the icon
        // grows, not the picture around it.
        StartRoutine(this.Run(Motion.Grow, t => _picture.SeasonIcon.Box.LocalScale = new Vector3(MathX.Lerp(.5f, 1, Ease.Pop(t)))));
    }
}
