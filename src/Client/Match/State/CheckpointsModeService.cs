/*
 * Adds to the common mode the rules of the ordinary battle: losing the last vehicle ends it, and
 * the end panel can offer another battle and a doubled reward. GameModeService drives it through
 * the overridden hooks, while the panel's events lead to Restart and QueryDoubleReward. Both ways
 * out of the panel go through SettleReward. Handlers added in Load must be removed in Unload,
 * because the panel and the initiation service raise plain events that the signal bus does not
 * clean up.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Ads;
using MorvelLib.SharedLogicClient.Gameplay.Rewards;

namespace Brakmoor.Client.Match;

/// <summary>The ordinary battle: it ends with the player's last vehicle, counts for the rating, and may lead into the next.</summary>
public sealed class CheckpointsModeService : GameModeService
{
    /// <summary>
    /// Passed to the ads service as the longest wait for the rewarded ad.
    /// </summary>
    private const float DoubleRewardAdWaitSec = 10;

    [Dependency] private readonly AdsService _AdsService = null!;
    [Dependency] private readonly GameHUD _GameHUD = null!;
    [Dependency] private readonly UIManager _GameUIManager = null!;
    [Dependency] private readonly BattleInitiationService _BattleInitiationService = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;

    public override void Load()
    {
        base.Load();
        // Decided on this client without waiting for the room. Should the room report an end as
        // well, StateService ignores the second one.
        _SignalBus.Subscribe<PlayerVehiclesAreOverSignal>(_ => _StateService.EndGame(localWin: false, GameEndReason.VehiclesEnded), this);
        _GameEndPanel.OnRestartRequested += Restart;
        _GameEndPanel.OnDoubleRewardCallback += QueryDoubleReward;
        _BattleInitiationService.RefreshAdmissionStatus += RefreshAdmission;
    }

    public override void Unload()
    {
        // Also drops the vehicle subscription made here, as it is registered under the same
        // object.
        base.Unload();
        _GameEndPanel.OnRestartRequested -= Restart;
        _GameEndPanel.OnDoubleRewardCallback -= QueryDoubleReward;
        _BattleInitiationService.RefreshAdmissionStatus -= RefreshAdmission;
        _AdsService.CancelPendingShow();
    }

    protected override void OnGameStarted()
    {
        _AdsService.Preload();
        // Driving is released here for a vehicle that spawned before the start.
        EnableControls(mayDrive: true);
    }

    protected override void OnLocalVehicleSpawning()
    {
        _GameUIManager.SetCurrentPanel(_GameHUD.Name, SetupDataContainer.Empty);
        // A vehicle that spawns before the start gets the camera only; one that spawns later,
        // after a loss, can be driven at once.
        EnableControls(mayDrive: _StateService.GameStarted);
    }

    protected override void AddToResult(SetupDataContainer result, LeagueChangeForecast forecast)
    {
        _AdsService.Preload();

        // Another battle, or twice the experience, could carry the player past the level of the pass tutorial.
        if (!_TutorialService.TutorialInProgress && !_TutorialService.BattlePassTutorialAhead)
        {
            result.Set(new GameEndPanel.BattleRestartSetupOption());
            // The base class puts GameEndSetupData into the container before this call, so it can
            // be read here. Without rewards there is nothing to double, and the offer is left out.
            if (result.Get<GameEndPanel.GameEndSetupData>().Rewards.Count > 0)
                result.Set(new GameEndPanel.DoubleRewardSetupData());
        }

        if (GetAdmission() is { } admission)
            result.Set(admission);
        // A battle without a rating change shows no rating block.
        if (forecast.RatingOffset is { } change)
            result.Set(new GameEndPanel.RatingChangeInfo(change, forecast.RatingValue));
    }

    protected override void SettleReward()
    {
        // The pending ad is cancelled first, so that it does not come up once the player has left
        // the panel.
        _AdsService.CancelPendingShow();
        base.SettleReward();
    }

    private void Restart()
    {
        // The reward is settled before the next battle is requested, as this path does not pass
        // through ReturnToMenu.
        SettleReward();
        _BattleInitiationService.TryGoToBattle();
    }

    /// <summary>
    /// The panel gets the doubled rewards if the ad was watched to the end, and null otherwise,
    /// which leaves the reward as it was.
    /// </summary>
    private void QueryDoubleReward(Action<RewardListing?> callback) => _AdsService.ShowRewardedAd(
        isWatched => callback(isWatched ? _BattleRewardService.ConfirmX2() : null), AdSource.DoubleBattleReward, DoubleRewardAdWaitSec);

    /// <summary>
    /// A null or empty ticket count means that there is no admission to show, so the result is
    /// null.
    /// </summary>
    private GameEndPanel.BattleAdmissionSetupInfo? GetAdmission() => _BattleInitiationService.AdmissionTicketCount is { Length: > 0 } count
        ? new GameEndPanel.BattleAdmissionSetupInfo(count, _BattleInitiationService.GetAdmissionInfo().Unlock)
        : null;

    // A ticket may regenerate while the panel is shown.
    private void RefreshAdmission() => _GameEndPanel.IfAlive()?.UpdateAdmissionData(GetAdmission());
}
