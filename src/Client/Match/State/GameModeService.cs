/*
 * Carries a battle from its start to the menu for any game mode. Signals from StateService and the
 * spawning code call the abstract hooks, in which a mode enables its controls. When the battle
 * ends, the score becomes a performance, the reward is prepared from it, and the end panel opens
 * with what AddToResult contributes. The reward is only prepared at that point; SettleReward
 * confirms it when the player leaves through ReturnToMenu or a path of the derived mode.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Battle;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Match;

/// <summary>The base of all game modes: enables the controls, shows the result, and returns to the menu.</summary>
public abstract class GameModeService : ILoadableService, IUnloadableService
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly GameEndPanel _GameEndPanel = null!;
    [Dependency] protected readonly GameUIService _GameUIService = null!;
    [Dependency] protected readonly BattleRewardService _BattleRewardService = null!;
    [Dependency] protected readonly StateService _StateService = null!;
    [Dependency] protected readonly GameQueryService _GameQueryService = null!;
    [Dependency] protected readonly PlayerScoreService _PlayerScoreService = null!;
    [Dependency] protected readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] protected readonly SceneManagerService _SceneManager = null!;

    /// <summary>
    /// Overrides must call the base method, or the mode would miss the start, the spawns and the
    /// end of the battle.
    /// </summary>
    public virtual void Load()
    {
        _SignalBus.Subscribe<GameStartedSignal>(_ => OnGameStarted(), this);
        _SignalBus.Subscribe<PlayerSpawningVehicleSignal>(OnVehicleSpawning, this);
        _SignalBus.Subscribe<GameEndSignal>(OnGameEnd, this);
        _GameEndPanel.OnBackToMenuRequest += ReturnToMenu;
    }

    public virtual void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        _GameEndPanel.OnBackToMenuRequest -= ReturnToMenu;
    }

    /// <summary>
    /// With confirmation this only opens a dialog; accepting it calls the method again with false,
    /// which does the work.
    /// </summary>
    public void ReturnToMenu(bool needConfirmation)
    {
        if (needConfirmation)
        {
            AskToReturn();
            return;
        }

        // Settled before the menu is loaded, while the battle's services are still in place.
        SettleReward();
        _SceneManager.LoadScene(SceneType.Menu);
    }

    protected abstract void OnGameStarted();

    /// <summary>
    /// Called for the local player's vehicles until the battle ends, and possibly before it has
    /// started.
    /// </summary>
    protected abstract void OnLocalVehicleSpawning();

    /// <summary>Adds what the end panel shows and offers in this mode, beyond the score and the reward.</summary>
    protected virtual void AddToResult(SetupDataContainer result, LeagueChangeForecast forecast) { }

    /// <summary>Gives the reward as the player leaves the end panel.</summary>
    protected virtual void SettleReward() => _BattleRewardService.ConfirmReward();

    /// <summary>
    /// False does not take driving away, it merely leaves it as it is.
    /// </summary>
    protected void EnableControls(bool mayDrive)
    {
        _GameUIService.EnableCameraControl(true);
        if (mayDrive)
            _GameUIService.EnableVehicleControl(true);
    }

    private void OnVehicleSpawning(PlayerSpawningVehicleSignal signal)
    {
        // Other players' spawns must not switch this client's controls or panel, and a late spawn
        // must not cover the end panel.
        if (_GameQueryService.IsLocalPlayer(signal.PlayerId) && !_StateService.GameEnded)
            OnLocalVehicleSpawning();
    }

    private void OnGameEnd(GameEndSignal end)
    {
        // The local id is the one that GetPerformance accepts without throwing.
        var performance = _PlayerScoreService.GetPerformance(_GameQueryService.LocalPlayerId);
        // Comes before the check below, so the reward is prepared even for a battle that is left
        // early and shows no panel.
        var (rewards, forecast) = _BattleRewardService.PrepareReward(performance, end.LocalWin);

        // A battle that ends because its map is left has no panel any more.
        if (!_StateService.GameEnded)
            return;

        var score = _PlayerScoreService.GetLocalPlayerCounter();
        // A null winner alone does not make a draw, as it is also null when the local player runs
        // out of vehicles. A timeout with no winner is a draw; the same null with VehiclesEnded is
        // a defeat.
        var outcome = new GameEndPanel.GameEndSetupData(rewards, score, end.LocalWin, end.GameEndReason)
        {
            IsDraw = !end.LocalWin && _StateService.WinnerTeamIndex == null && end.GameEndReason != GameEndReason.VehiclesEnded,
        };
        // The outcome goes in before AddToResult, because overrides read the rewards from it.
        var result = new SetupDataContainer().Set(outcome);
        AddToResult(result, forecast);
        _SignalBus.FireSignal(new RequestChangePanelSignal(_GameEndPanel.Name, result));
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
        // Any answer but Accept, such as declining, changes nothing, and the player stays where
        // they are.
        _UIWindowsService.OpenDialog(WindowParameters.DefaultCachedModal, dialog, result =>
        {
            if (result == DialogWindowResult.Accept)
                ReturnToMenu(needConfirmation: false);
        });
    }
}
