/*
 * Follows a battle through signals and logs it as level_start, level_finish and
 * level_finish_stats. OnPlayersLoaded opens the level in _OpenLevel, later handlers count and mark
 * steps, and FinishLevel closes it, whether by a result, a flight, the menu or the next battle.
 * The statistics of a won or lost battle wait in _PendingLevelStats until FlushLevelStats can add
 * the reward. MarkBattleStep also keeps the open level in the preferences, from which
 * CloseLevelLeftOpen can report one that was not closed.
 */
using System.Text.Json;
using Brakmoor.Client.Battle;
using Brakmoor.Client.Match;
using Brakmoor.Client.Tutorials;
using Common.Core.Features.Matchmaker;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using QV.Gameplay.Vehicle;
using static Brakmoor.Client.Analytics.AnalyticsText;

namespace Brakmoor.Client.Analytics;

// A battle as a "level": its start, its milestones, its end however it comes, and its statistics once the reward is known.
public sealed partial class FirebaseAnalyticsIntegrationService
{
    private const string OpenLevelKey = "analytics_open_level";
    private const string ChassisPrefix = "vehicle_";
    private const string Win = "win", Lose = "lose", Leave = "leave", Disconnect = "disconnect";

    private readonly List<string> _CarsUsed = [];
    private readonly HashSet<BattleStep> _BattleSteps = [];
    private readonly Dictionary<byte, float> _TeamPoints = [], _PlayerPoints = [];
    private List<VehicleData> _localVehicles = [];
    private OpenLevel? _OpenLevel;
    private double _LevelStartTime;
    private int _Kills, _Deaths;
    private string? _LocalPlayerId;
    private byte? _AlliedTeamId, _LocalPlayerByteId;
    private Param[]? _PendingLevelStats;
    /// <summary>
    /// True only after a win or a loss, the results for which FlushLevelStats looks up a reward.
    /// </summary>
    private bool _PendingRewardResult;

    private int OpenLevelCount => _OpenLevel?.LevelCount ?? NotCounted;

    /// <summary>Players with equal points share the better place.</summary>
    private int Place => _LocalPlayerByteId is { } id && _PlayerPoints.TryGetValue(id, out float own)
        ? 1 + _PlayerPoints.Values.Count(points => points > own)
        : NotCounted;

    /// <summary>
    /// "vehicle_buggy" gives "buggy"; an id without the prefix stays whole, and null gives "".
    /// </summary>
    private static string ShortChassisId(string? chassisId) =>
        chassisId?.StartsWith(ChassisPrefix, StringComparison.Ordinal) == true ? chassisId[ChassisPrefix.Length..] : chassisId ?? "";

    /// <summary>
    /// Parts of zero are left out: 120 xp, 0 soft and 5 hard give "xp:120/hard:5".
    /// </summary>
    private static string RewardString(BattleRewardDescription reward)
    {
        (string Name, int Count)[] parts =
        [
            ("xp", reward.XPReward),
            ("soft", reward.SoftReward),
            ("hard", reward.HardReward),
            ("keys", reward.KeysReward),
            ("holiday_points", reward.HolidayPointsReward),
        ];
        return Join(parts.Where(part => part.Count > 0).Select(part => $"{part.Name}:{part.Count}"));
    }

    /// <summary>
    /// Shared by level_start and level_finish, so that both describe the battle as it stood at its
    /// start. Only the party size is read afresh at each call.
    /// </summary>
    private static Param[] LevelParameters(OpenLevel level) =>
    [
        new("game_mode", level.GameMode),
        new("mode_type", level.ModeType),
        new("level_count", level.LevelCount),
        new("mode_count", NotCounted),
        new("level_name", level.LevelName),
        new("level_number", 0),
        new("level_type", level.LevelType),
        new("attempt_num", NotCounted),
        new("unit_id", level.UnitId),
        new("unit_level", level.UnitLevel),
        new("power", level.Power),
        new("loadout", level.Loadout),
        new("match_id", level.MatchId),
        new("mmr", level.Mmr),
        new("league", level.League),
        new("party_size", PartySize),
    ];

    private void LoadBattle()
    {
        LoadMatchmaking();
        Listen<PlayersLoadedSignal>(_ => OnPlayersLoaded());
        Listen<GameStartedSignal>(_ => MarkBattleStep(BattleStep.Control));
        Listen<VehicleSelectedSignal>(OnVehicleSelected);
        Listen<LocalPlayerDealtDamageSignal>(_ => MarkBattleStep(BattleStep.FirstHit));
        Listen<LocalPlayerKillScoredSignal>(_ => OnLocalPlayerKillScored());
        Listen<DamageableDiedSignal<VehicleController>>(signal => OnVehicleDied(signal.Damageable));
        Listen<CheckpointCaptureScoredSignal>(OnCheckpointCaptureScored);
        Listen<PlayerVehiclesAreOverSignal>(OnPlayerVehiclesAreOver);
        Listen<TeamPointsSnapshotUpdateSignal>(OnTeamPointsSnapshotUpdate);
        Listen<PlayerPerformanceSnapshoUpdateSignal>(OnPlayerPerformanceSnapshotUpdate);
        Listen<GameEndSignal>(OnGameEnd);
        Listen<BattleFledSignal>(_ => OnBattleFled());
        Listen<BattleFinishedSignal>(_ => OnBattleFinished());
    }

    private void OnPlayersLoaded()
    {
        // A level still open here has had no end. It must be finished before the counters and ids
        // below are overwritten, because its events read them.
        if (_OpenLevel != null)
            FinishLevel(Disconnect);

        _LocalPlayerId = Find<ClientMatchData>()?.LocalPlayer;
        _localVehicles = LocalVehicles();
        if (Find<GameQueryService>() is { } query)
        {
            _AlliedTeamId = query.AlliedTeamId;
            _LocalPlayerByteId = query.IdConverter.GetBytePlayerId(query.LocalPlayerId);
        }

        _OpenLevel = DescribeLevel();
        _LevelStartTime = _World.Clock.RealNow;
        _Kills = _Deaths = 0;
        _CarsUsed.Clear();
        _BattleSteps.Clear();
        _PendingBattleLevel = 0;
        LogEvent("level_start", LevelParameters(_OpenLevel));
        // Marking the first step also stores the level, so from here on it can be reported after a
        // restart.
        MarkBattleStep(BattleStep.Loaded);
    }

    private OpenLevel DescribeLevel()
    {
        // The first battle's record names an arbitrary map.
        var map = _TutorialService is { HardTutorialInProgress: true } ? SceneType.Tutorial1 : (SceneType?)Find<MatchData>()?.GameMapIndex;
        bool isTutorial = IsTutorialBattle(map);
        // The first vehicle stands for the deck in unit_id and unit_level; without vehicles these
        // are "" and NotCounted.
        var first = _localVehicles.FirstOrDefault();
        return new OpenLevel
        {
            GameMode = isTutorial ? "tutorial" : CurrentGameMode,
            ModeType = isTutorial ? "tutorial" : "pvp",
            LevelCount = BattlesCount + 1,
            LevelName = ToSnakeCase(map),
            LevelType = isTutorial ? "" : CurrentGameMode,
            UnitId = first?.ChassisId ?? "",
            Loadout = Join(_localVehicles.Select(vehicle => ShortChassisId(vehicle.ChassisId))),
            MatchId = Find<ClientMatchData>()?.RoomName ?? "",
            Mmr = CurrentRating,
            League = CurrentLeague,
            UnitLevel = first?.ChassisUpgradeLevel ?? NotCounted,
            Power = DeckPower(_localVehicles),
        };
    }

    /// <summary>
    /// Comparing with false means that a missing tutorial service does not make a first battle a
    /// tutorial. The Tutorial1 map is enough by itself.
    /// </summary>
    private bool IsTutorialBattle(SceneType? map) =>
        map == SceneType.Tutorial1 || (BattlesCount == 0 && _TutorialService?.TutorialCompleted(TutorialService.HardTutorialId) == false);

    private int DeckPower(List<VehicleData> vehicles)
    {
        int power = NotCounted;
        // The power is assigned only once the whole sum is known, so if one vehicle's stats throw,
        // Guard logs it and the power stays NotCounted instead of becoming a partial sum.
        if (vehicles.Count > 0 && Find<IStatsService>() is { } stats)
            Guard(() => power = vehicles.Sum(vehicle => PowerOf(vehicle, stats)));

        return power;
    }

    private void MarkBattleStep(BattleStep step)
    {
        // Add returns false for a repeated step, so only the first hit or kill is marked, and
        // LastBattleStep is the newest step reached for the first time.
        if (_OpenLevel == null || !_BattleSteps.Add(step))
            return;

        _OpenLevel.LastBattleStep = ToSnakeCase(step);
        Store(OpenLevelKey, JsonSerializer.Serialize(_OpenLevel));
        LogFtueBattleStep(_OpenLevel.LevelCount, step);
    }

    private void OnVehicleSelected(VehicleSelectedSignal signal)
    {
        if (_OpenLevel != null)
            _CarsUsed.Add(ShortChassisId(_localVehicles.Find(vehicle => vehicle.VehicleId == signal.SelectedId)?.ChassisId));
    }

    private void OnLocalPlayerKillScored()
    {
        _Kills++;
        MarkBattleStep(BattleStep.FirstKill);
    }

    private void OnVehicleDied(VehicleController vehicle)
    {
        if (_OpenLevel == null || vehicle.OwnerId != _LocalPlayerId)
            return;

        _Deaths++;
        MarkBattleStep(BattleStep.FirstCarLost);
    }

    private void OnCheckpointCaptureScored(CheckpointCaptureScoredSignal signal)
    {
        if (signal.ParticipantPlayerIds.Any(player => player.Id == _LocalPlayerByteId))
            MarkBattleStep(BattleStep.FirstCapture);
    }

    private void OnPlayerVehiclesAreOver(PlayerVehiclesAreOverSignal signal)
    {
        if (signal.PlayerId == _LocalPlayerId)
            MarkBattleStep(BattleStep.LastCarLost);
    }

    private void OnTeamPointsSnapshotUpdate(TeamPointsSnapshotUpdateSignal signal)
    {
        // A snapshot that lacks the id or the points is skipped, and the last known points stay.
        if (signal.Snapshot is { Id: { } id, Points: { } points })
            _TeamPoints[id] = points;
    }

    private void OnPlayerPerformanceSnapshotUpdate(PlayerPerformanceSnapshoUpdateSignal signal)
    {
        foreach (var snapshot in signal.Spashots)
        {
            if (snapshot is { Id: { } id, Points: { } points })
                _PlayerPoints[id] = points;
        }
    }

    // The signal also comes when an undecided battle is unloaded.
    private void OnGameEnd(GameEndSignal signal)
    {
        if (_OpenLevel == null || Find<StateService>() is not { GameEnded: true })
            return;

        if (signal.GameEndReason == GameEndReason.VehiclesEnded)
            MarkBattleStep(BattleStep.LastCarLost);

        int damage = Round(Find<PlayerScoreService>()?.GetLocalPlayerCounter().DamageDealt ?? NotCounted);
        FinishLevel(signal.LocalWin ? Win : Lose, ToSnakeCase(signal.GameEndReason), SecondsSince(_LevelStartTime), damage);
    }

    private void OnBattleFled()
    {
        // Once OnGameEnd has closed the level, a flight is not reported as a second end.
        if (_OpenLevel != null)
            FinishLevel(Leave, "fled", SecondsSince(_LevelStartTime));
    }

    private void OnBattleFinished()
    {
        FlushLevelStats();
        UpdateUserProperties();
    }

    private void CloseBattleOnMenu()
    {
        FlushLevelStats();
        LogMatchmaking("canceled", botsAlly: 0, botsEnemy: 0);
        _PendingBattleLevel = 0;
        if (_OpenLevel != null)
            FinishLevel(Disconnect, "", SecondsSince(_LevelStartTime));
    }

    private void CloseLevelLeftOpen()
    {
        if (Preferences.GetText(OpenLevelKey) is not { Length: > 0 } json)
            return;

        // If parsing fails while no level is open, FinishLevel logs no event but still removes the
        // key, so the same text is not tried again.
        Guard(() => _OpenLevel = JsonSerializer.Deserialize<OpenLevel>(json));
        // This result marks no step, so last_battle_step stays as it was stored. Kills, deaths,
        // cars and scores come from this object's fields, not from the stored level.
        FinishLevel("game_closed");
    }

    private void FinishLevel(string result, string resultReason = "", int durationSec = NotCounted, int damageDealt = NotCounted)
    {
        // Sends the previous battle's statistics first, while _PendingRewardResult still speaks of
        // that battle.
        FlushLevelStats();
        _PendingRewardResult = result is Win or Lose;
        // The step is marked while _OpenLevel is still set, because MarkBattleStep ignores steps
        // without one. Marking also writes the stored level again, so the removal of the key has
        // to follow.
        if (_PendingRewardResult)
            MarkBattleStep(BattleStep.End);
        else if (result is Leave or Disconnect)
            MarkBattleStep(result == Leave ? BattleStep.Left : BattleStep.Disconnected);

        var level = _OpenLevel;
        _OpenLevel = null;
        Preferences.Remove(OpenLevelKey);
        Preferences.SaveInBackground();
        if (level == null)
            return;

        LogEvent("level_finish",
        [
            .. LevelParameters(level),
            new("result", result),
            new("result_reason", resultReason),
            new("duration_sec", durationSec),
            new("kills", _Kills),
            new("deaths", _Deaths),
            new("place", Place),
            new("team_score", TeamScore(_AlliedTeamId)),
            new("enemy_score", TeamScore((byte?)(1 - _AlliedTeamId))),
        ]);
        _PendingLevelStats =
        [
            new("level_count", level.LevelCount),
            new("game_mode", level.GameMode),
            new("level_name", level.LevelName),
            new("kills", _Kills),
            new("deaths", _Deaths),
            new("damage_dealt", damageDealt),
            new("cars_used", _CarsUsed.Count),
            new("cars_used_ids", Join(_CarsUsed)),
            new("last_battle_step", level.LastBattleStep),
        ];
        ResetBattleScores();
        // A battle without a result has no reward to wait for. After a win or a loss the
        // statistics wait for the battle's finish, the menu or the next FinishLevel, whichever
        // comes first.
        if (!_PendingRewardResult)
            FlushLevelStats();
    }

    private void FlushLevelStats()
    {
        if (_PendingLevelStats is not { } stats)
            return;

        // Cleared before logging, so that an exception in LogEvent cannot lead to the statistics
        // being sent twice.
        _PendingLevelStats = null;
        string reward = _PendingRewardResult && _BattleRewardService?.PreparedReward is { } prepared ? RewardString(prepared) : "";
        LogEvent("level_finish_stats", [.. stats, new("reward", reward)]);
    }

    /// <summary>
    /// NotCounted tells an unknown score from a real 0. For the enemy, FinishLevel passes 1 minus
    /// the allied id, so 0 gives 1 and 1 gives 0; an unknown allied team leaves both scores
    /// NotCounted.
    /// </summary>
    private int TeamScore(byte? teamId) => teamId is { } id && _TeamPoints.TryGetValue(id, out float points) ? Round(points) : NotCounted;

    private void ResetBattleScores()
    {
        // Points left over would distort the next battle's Place: an old entry of 900 would push a
        // leader with 500 from place 1 to 2. The ids are read again in OnPlayersLoaded.
        _TeamPoints.Clear();
        _PlayerPoints.Clear();
        _AlliedTeamId = _LocalPlayerByteId = null;
    }
}
