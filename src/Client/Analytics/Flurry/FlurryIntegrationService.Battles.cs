/*
 * Turns the course of a battle into Flurry events: its start, each vehicle chosen, its end and its
 * reward. OnPlayersLoaded has to come first, because it resets the vehicle count and the start
 * time that the later handlers report. The other handlers read the battle services at the moment
 * of their signal, and a service that is missing leaves a value empty or zero, or skips an event.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Battle;
using Brakmoor.Client.Match;
using Common.Core.Features.Stats;
using Common.Network;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using MorvelLib.SharedLogicClient.Gameplay.Time;
using static Brakmoor.Client.Analytics.AnalyticsText;

namespace Brakmoor.Client.Analytics;

// The vehicles chosen in a battle, its end and its reward.
public sealed partial class FlurryIntegrationService
{
    /// <summary>
    /// The vehicle count and the start time belong to one battle, while _BattlesInSession only
    /// grows. The start time is a tick count, not a date.
    /// </summary>
    private int _BattlesInSession, _VehiclesUsedInBattle, _BattleStartTime;

    /// <summary>
    /// Without the reward service the type is unknown and stays empty, instead of passing for
    /// "casual".
    /// </summary>
    private string CurrentBattleType => Find<BattleRewardService>() switch
    {
        null => "",
        { IsRating: true } => "ranked",
        _ => "casual",
    };

    private void LoadBattles()
    {
        Listen<PlayersLoadedSignal>(_ => OnPlayersLoaded());
        Listen<GameStartedSignal>(_ => OnGameStarted());
        Listen<VehicleSelectedSignal>(OnVehicleSelected);
        Listen<GameEndSignal>(OnGameEnd);
        Listen<BattleRewardGivenSignal>(signal => OnBattleRewardGiven(signal.BattleRewardGiven));
    }

    private void OnPlayersLoaded()
    {
        // Reset here and not in OnGameStarted, because a vehicle can be chosen before the start
        // and would drop out of the count.
        _VehiclesUsedInBattle = 0;
        _BattleStartTime = _Time.GetTickCount();
        _BattlesInSession++;
    }

    private void OnGameStarted() => SendFlurryEvent(
        "Tech_Battle_Start", ("Graphics_setting", GraphicsLevel), ("Player_lvl", CurrentLevel), ("Session_number", CurrentSession), Group);

    private void OnVehicleSelected(VehicleSelectedSignal signal)
    {
        // Counted before the lookup, so a choice whose vehicle is not found still takes a number:
        // the reported ones can go from 1 to 3.
        _VehiclesUsedInBattle++;
        if (LocalVehicles().Find(each => each.VehicleId == signal.SelectedId) is not { } vehicle)
            return;

        // Outside a game scene, as during loading, the scene that comes next is reported as the
        // arena.
        var scenes = Find<SceneManagerService>();
        // Battle_id is one above the battle count, so a player with 12 battles reports 13.
        SendFlurryEvent(
            "Car_Selected",
            ("Car_type", vehicle.ChassisId),
            ("Arena_type", scenes is { IsGameScene: true } ? scenes.CurrentSceneType : scenes?.NextScene),
            ("Player_Level", CurrentLevel),
            ("Inmatch_time", SecondsInMatch()),
            ("Battle_id", BattlesCount + 1),
            ("Car_select_number", _VehiclesUsedInBattle),
            ("Game_mode", CurrentBattleType),
            Group);
        SendFlurryEvent(
            "Battle_Car_status",
            ("Car_type", vehicle.ChassisId),
            ("Weapon_1_type", WeaponIn(0)),
            ("Weapon_2_type", WeaponIn(1)),
            ("Weapon_3_type", WeaponIn(2)),
            ("Car_ability", vehicle.Abilities.FirstOrDefault()?.AbilityTypeId),
            ("Car_suspension", vehicle.SuspensionId),
            ("LP_total", CurrentRating),
            ("Car_RP", Find<IStatsService>() is { } stats ? PowerOf(vehicle, stats) : null),
            Group);

        // A slot past the end of the weapon list gives an empty text, so a vehicle with one weapon
        // still sends all three parameters.
        string WeaponIn(int slot) => vehicle.Weapons.ElementAtOrDefault(slot)?.WeaponId ?? "";
    }

    // The first vehicle is chosen before the start, which counts as 0.
    private int SecondsInMatch() => Find<TimeService>()?.GameStartTimestamp is { } start && Find<TimeSynchronizationService>() is { } server
        ? Math.Max(0, server.CurrentServerTimestamp.MillisecondsSince(start) / 1000)
        : 0;

    private void OnGameEnd(GameEndSignal signal)
    {
        var scores = Find<PlayerScoreService>();
        var counter = scores?.GetLocalPlayerCounter();
        // Only the first deck counts. Without one, SlotsFilled is null rather than 0.
        var deck = Find<VehicleModule>()?.VehiclesDecksCopy is [var first, ..] ? first : null;
        // Measured once, so that both events below agree. It runs from the loading of the players,
        // so it can be longer than the time given by SecondsInMatch.
        int seconds = SecondsSince(_BattleStartTime);
        // Without a local counter the damage is sent as an empty text, which keeps "unknown" apart
        // from a real 0.
        SendFlurryEvent(
            "BattleEnd",
            ("SlotsFilled", deck?.VehiclesSlots.Count(slot => slot is { Unlocked: true, OwnedVehicleId.Length: > 0 })),
            ("CarsUsed", _VehiclesUsedInBattle),
            ("MapId", $"{Find<SceneManagerService>()?.CurrentSceneType}_{CurrentBattleType}"),
            ("PlayerWin", signal.LocalWin),
            ("MatchLength", seconds),
            ("DamageDealt", $"{(int?)counter?.DamageDealt}"),
            ("BattleEndType", signal.GameEndReason),
            ("PlayerLevel", CurrentLevel),
            Group);
        // The performance of the local player needs both services. If it cannot be found,
        // BattleEnd has still been sent and only the second event is left out.
        if (Find<GameQueryService>() is not { } query || scores?.GetPerformance(query.LocalPlayerId) is not { } performance)
            return;

        // DamageDealt is a portion here, while BattleEnd sends the amount under the same name.
        SendFlurryEvent(
            "BattleEndPerformance",
            ("PlayerWin", signal.LocalWin),
            ("CarsUsed", _VehiclesUsedInBattle),
            ("MatchLength", seconds),
            ("DamageDealt", performance.DamageDealtPortion),
            ("PoICaptured", performance.PointCapturePortion),
            ("Kills", $"{counter?.KillCount}"),
            ("Game_mode", CurrentBattleType),
            ("LeagueTier", CurrentLeague),
            Group);
    }

    private void OnBattleRewardGiven(IReadOnlyList<InventoryItemData> reward)
    {
        float performance = Find<BattleRewardService>()?.CurrentBattlePerformance ?? 0;
        // BattlePerformance is a rounded percentage of ValueMultiplier: a value of half the
        // multiplier gives 50. MatchNumberADay is the count kept in _BattlesInSession, which does
        // not follow the calendar.
        SendFlurryEvent(
            "Battle_Reward_Received",
            ("MatchNumberADay", _BattlesInSession),
            ("PlayerLevel", CurrentLevel),
            ("SoftGained", CountOf(ItemsConstants.CurrencySoft)),
            ("ExpGained", CountOf(ItemsConstants.Experience)),
            ("RewardTier", CurrentLeague),
            ("BattlePerformance", Round(performance * 100 / BattleStatisticsPackage.ValueMultiplier)),
            ("Game_mode", CurrentBattleType),
            Group);
        // Items with a count of zero or less are no gain and are left out.
        SendGains(reward.Where(item => item.Count > 0), GainSource.Battle);

        // Takes the first entry with this id and does not add up repeated ones. An item that is
        // not in the reward counts as 0.
        int CountOf(string itemId) => reward.FirstOrDefault(item => item.ItemId == itemId)?.Count ?? 0;
    }
}
