using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using Menu.UserInfoManagement;

namespace UI.Menu.TopBar;

/// <summary>The player's level, name and progress, as small as a currency counter.</summary>
public sealed class AccountChipWidget : Plate
{
    [Dependency] private readonly PlayerLevelManagementService _PlayerLevelManagementService = null!;
    [Dependency] private readonly AccountInfoService _AccountInfoService = null!;

    private readonly LevelPlate _level;
    private readonly Note _name;
    private readonly Bar _progress;

    public AccountChipWidget() : base(Hue.Peat)
    {
        Width = 256;
        Height = 64;
        Children =
        [
            _level = new LevelPlate(56) { Left = 4 },
            _name = new Note { Left = 72, Right = Space.Inner, Top = 4, IsPlain = true },
            _progress = new Bar(Hue.Gorse) { Left = 72, Right = Space.Part, Bottom = 12, Height = 12 },
        ];
    }

    protected override void OnCreated()
    {
        this.Inject();
        this.Listen<PlayerLevelChangedSignal>(_ => Refresh());
        this.Listen<PlayerLevelProgressChangedSignal>(_ => Refresh());
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Refresh();
    }

    private void Refresh()
    {
        _level.Level = _PlayerLevelManagementService.CurrentLevel;
        _name.Value = _AccountInfoService.Nickname;
        _progress.Value = _PlayerLevelManagementService.LevelUpProgress;
    }
}
