using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Menu.UserInfoManagement;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The player's name. Clicking it opens the rename window.</summary>
public sealed class NicknameDisplayWidget : Pressable
{
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly AccountInfoService _AccountInfoService = null!;

    private readonly Label _DisplayLabel;
    private readonly Icon _pencil;

    public NicknameDisplayWidget()
    {
        Height = 40;
        Flow = Flow.Row;
        Gap = Space.Inner;
        Children = [_DisplayLabel = new Label { IsPlain = true }, _pencil = new Icon("edit", 24) { IsActive = false }];
    }

    /// <inheritdoc cref="Text.Halo"/>
    public Colour? Halo { set => _DisplayLabel.Halo = value; }

    public void UpdateName(string newName) => _DisplayLabel.Value = newName;

    protected override void OnStart()
    {
        this.Inject();
        this.Listen<UserNameChangedSignal>(signal => Show(() => signal.NewName, "HandleUserNameChangedSignal"));
        Show(() => _AccountInfoService.Nickname, "start");
    }

    protected override void OnClicked()
    {
        _UIWindowsService.OpenChangeNicknameWindow(_AccountInfoService);
        base.OnClicked();
    }

    protected override void OnStateChanged(ControlState state, bool isInstant)
    {
        _pencil.IsActive = state is ControlState.Highlighted or ControlState.Pressed;
        base.OnStateChanged(state, isInstant);
    }

    protected override void Draw(Pen pen) => pen.FocusRing(this, 8);

    private void Show(Func<string> name, string occasion)
    {
        try
        {
            UpdateName(name());
        }
        catch (Exception exception)
        {
            EngineLog.Error($"SHIT HAPPENED AGAIN IN NicknameDisplayWidget in {occasion} =( {exception.Message}");
        }
    }
}
