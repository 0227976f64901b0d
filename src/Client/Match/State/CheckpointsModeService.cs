using Brakmoor.Client.App;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Match;

/// <summary>Leads the player through a battle for control points: to the controls, to the result, and on from there.</summary>
public sealed class CheckpointsModeService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly BattleRewardService _BattleRewardService = null!;
    [Dependency] private readonly GameUIService _GameUIService = null!;
    [Dependency] private readonly UIManager _UIManager = null!;
    [Dependency] private readonly StateService _StateService = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly PlayerScoreService _PlayerScoreService = null!;
    [Dependency] private readonly BattleInitiationService _BattleInitiationService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly SceneManagerService _SceneManager = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;
    [Dependency] private readonly GameEndPanel _GameEndPanel = null!;

    public void Load()
    {
        _SignalBus.Subscribe<PlayerVehiclesAreOverSignal>(_ => _StateService.EndGame(localWin: false, GameEndReason.VehiclesEnded), this);
        _SignalBus.Subscribe<PlayerSpawningVehicleSignal>(OnVehicleSpawning, this);
        _SignalBus.Subscribe<GameStartedSignal>(_ => EnableControls(), this);
        _SignalBus.Subscribe<GameEndSignal>(OnGameEnd, this);
        _GameEndPanel.OnBackToMenuRequest += ReturnToMenu;
        _GameEndPanel.OnRestartRequested += Restart;
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        _GameEndPanel.OnBackToMenuRequest -= ReturnToMenu;
        _GameEndPanel.OnRestartRequested -= Restart;
    }

    public void ReturnToMenu(bool needConfirmation)
    {
        if (needConfirmation)
        {
            AskToReturn();
            return;
        }

        _BattleRewardService.ConfirmReward();
        _SceneManager.LoadScene(SceneType.Menu);
    }

    public void Restart()
    {
        _BattleRewardService.ConfirmReward();
        _BattleInitiationService.TryGoToBattle();
    }

    private void OnVehicleSpawning(PlayerSpawningVehicleSignal signal)
    {
        if (_StateService.GameEnded || !_GameQueryService.IsLocalPlayer(signal.PlayerId))
            return;

        _UIManager.SetCurrentPanel(nameof(GameHUD), SetupDataContainer.Empty);
        EnableControls();
    }

    /// <summary>Before the start the player may only look around.</summary>
    private void EnableControls()
    {
        _GameUIService.EnableCameraControl(true);
        _GameUIService.EnableVehicleControl(_StateService.GameStarted);
    }

    private void OnGameEnd(GameEndSignal end)
    {
        // A battle that is left has an end, too, but nobody to show it to.
        if (!_StateService.GameEnded)
            return;

        var performance = _PlayerScoreService.GetPerformance(_GameQueryService.LocalPlayerId);
        var (rewards, forecast) = _BattleRewardService.PrepareReward(performance, end.LocalWin);
        var result = new GameEndPanel.GameEndSetupData(rewards, _PlayerScoreService.GetLocalPlayerCounter(), end.LocalWin, end.GameEndReason)
        {
            IsDraw = !end.LocalWin && _StateService.WinnerTeamIndex == null && end.GameEndReason != GameEndReason.VehiclesEnded,
        };
        var setup = new SetupDataContainer().Set(result);
        if (!_TutorialService.TutorialInProgress)
            setup.Set(new GameEndPanel.BattleRestartSetupOption());
        if (forecast.RatingOffset is { } change)
            setup.Set(new GameEndPanel.RatingChangeInfo(change, forecast.RatingValue));

        _SignalBus.FireSignal(new RequestChangePanelSignal(_GameEndPanel.Name, setup, WriteToHistory: true));
    }

    private void AskToReturn()
    {
        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Game/UI/ConfirmBackToMenuTitle",
            MessageLocalizationKey = "Game/UI/ConfirmBackToMenuMessage",
            AcceptLocalizationKey = "Game/UI/Button/Yes",
            DeclineLocalizationKey = "Game/UI/Button/Later",
            ButtonLayoutType = DialogWindowButtonLayoutType.DeclineAcceptLayout,
        };
        _UIWindowsService.OpenDialog(WindowParameters.DefaultCachedModal, dialog, result =>
        {
            if (result == DialogWindowResult.Accept)
                ReturnToMenu(needConfirmation: false);
        });
    }
}
