using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu.Hangar;

/// <summary>Shows the player's level and the progress towards the next one.</summary>
public sealed class LevelWidget : Element
{
    [Dependency] private readonly PlayerLevelManagementService _LevelManagementService = null!;
    [Dependency] private readonly AccountExperienceModule _AccountExperienceModule = null!;

    private readonly LevelPlate _LevelNumber;
    private readonly Bar _XPCounter;
    private readonly Note _experience;

    public LevelWidget() => Children =
    [
        _LevelNumber = new LevelPlate { Left = 0 },
        new Headline
        {
            Children =
            [
                _XPCounter = new Bar(Hue.Gorse) { Left = 104, Top = 48, Width = 240, Height = 16 },
                _experience = new Note { Left = 360, Top = 41, Colour = Hue.Fog, Halo = Hue.Halo },
            ],
        },
    ];

    protected override void OnStart()
    {
        this.Inject();
        this.Listen<PlayerLevelChangedSignal>(_ => ShowLevel());
        this.Listen<PlayerLevelProgressChangedSignal>(_ => ShowProgress());
        ShowLevel();
        ShowProgress();
    }

    private void ShowLevel() => _LevelNumber.Level = _LevelManagementService.CurrentLevel;

    private void ShowProgress()
    {
        _XPCounter.GrowTo(_LevelManagementService.LevelUpProgress);
        _experience.IsActive = !_AccountExperienceModule.IsMaxLevel;
        _experience.SetLocalized("{0:N0} / {1:N0}", _AccountExperienceModule.AccumulatedExperience, _AccountExperienceModule.NextLevelExperience);
    }
}
