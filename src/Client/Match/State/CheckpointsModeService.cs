using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Match;

/// <summary>The ordinary battle: it ends with the player's last vehicle, counts for the rating, and may lead into the next.</summary>
public sealed class CheckpointsModeService : GameModeService
{
    [Dependency] private readonly GameHUD _GameHUD = null!;
    [Dependency] private readonly UIManager _GameUIManager = null!;
    [Dependency] private readonly BattleInitiationService _BattleInitiationService = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;

    public override void Load()
    {
        base.Load();
        _SignalBus.Subscribe<PlayerVehiclesAreOverSignal>(_ => _StateService.EndGame(localWin: false, GameEndReason.VehiclesEnded), this);
        _GameEndPanel.OnRestartRequested += Restart;
    }

    public override void Unload()
    {
        base.Unload();
        _GameEndPanel.OnRestartRequested -= Restart;
    }

    protected override void OnGameStarted() => EnableControls(mayDrive: true);

    protected override void OnLocalVehicleSpawning()
    {
        _GameUIManager.SetCurrentPanel(_GameHUD.Name, SetupDataContainer.Empty);
        EnableControls(mayDrive: _StateService.GameStarted);
    }

    protected override void AddToResult(SetupDataContainer result, LeagueChangeForecast forecast)
    {
        if (!_TutorialService.TutorialInProgress)
            result.Set(new GameEndPanel.BattleRestartSetupOption());
        if (forecast.RatingOffset is { } change)
            result.Set(new GameEndPanel.RatingChangeInfo(change, forecast.RatingValue));
    }

    private void Restart()
    {
        _BattleRewardService.ConfirmReward();
        _BattleInitiationService.TryGoToBattle();
    }
}
