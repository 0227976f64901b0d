/*
 * Fills two team columns from the match's player list, then switches each slot from connecting to
 * connected. Setup draws a random delay for each bot, fills the slots and starts the routine that
 * marks the bots as their delays pass; the other players are marked when PlayerLoadedSignal
 * arrives. Both routes end in MarkPlayerConnected, which finds a slot by the id that ShowTeam
 * stored there, so a slot must be filled before it can be marked.
 */
using System.Collections;
using Brakmoor.Client.Battle;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Shows both teams while the map loads, and which players have connected.</summary>
public sealed class LoadingPanel : RegisteredPanel, IInitialized
{
    /// <summary>Seconds. Bots have nothing to load, so their connection is simulated; a third appear immediately.</summary>
    private const float EarliestBot = -0.5f, LatestBot = 1;

    private const float ShortestShowSeconds = 1.6f;

    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly PlayersLoadingStatusService _PlayersLoadingStatusService = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly DeathConfig _DeathConfig = null!;

    private readonly TeamLoadingPlayersWidget _allies, _enemies;
    private readonly MapInfoWidget _mapInfo;
    private readonly Label _lossesRule;
    /// <summary>
    /// Null until Setup runs. The elapsed time is then null too and its comparison false, so
    /// HasBeenSeen stays false.
    /// </summary>
    private double? _shownAt;

    public LoadingPanel()
    {
        Name = nameof(LoadingPanel);
        Children =
        [
            _mapInfo = new MapInfoWidget(TextStyles.Title) { Top = 2 * Space.Edge },
            new Row
            {
                Gap = Space.Edge,
                Children =
                [
                    _allies = new TeamLoadingPlayersWidget("Game/UI/Loading/Allies", Hue.Ally),
                    new Icon("crosshair", 64),
                    _enemies = new TeamLoadingPlayersWidget("Game/UI/Loading/Enemies", Hue.Enemy),
                ],
            },
            new Column
            {
                Left = Space.Edge, Right = Space.Edge, Bottom = 136,
                Children =
                [
                    new Label("Game/UI/Loading/Goal") { ForceCase = CapsMode.None, Align = .5f, Halo = Hue.Halo },
                    _lossesRule = new Label { ForceCase = CapsMode.None, Align = .5f, Halo = Hue.Halo },
                ],
            },
            new ActivityBar { Bottom = 88, Width = 600, Height = 16 },
            new ConnectionIndicator { Left = Space.Edge, Top = Space.Edge },
        ];
    }

    public override bool SupportsCloseButton => false;

    /// <summary>Whether it has been shown long enough to be read.</summary>
    public bool HasBeenSeen => Clock.RealNow - _shownAt >= ShortestShowSeconds;

    void IInitialized.Initialize()
    {
        EngineLog.Info("loading panel subscribed to signals");
        this.Listen<PlayerLoadedSignal>(OnPlayerLoaded);
    }

    public override void Setup(SetupDataContainer container)
    {
        // One schedule serves both teams and the routine, so a bot's first state agrees with its
        // later change.
        var schedule = _GameQueryService.Players
            .Where(_GameQueryService.IsBot)
            .ToDictionary(id => id, _ => World.Random.Range(EarliestBot, LatestBot));
        _shownAt = Clock.RealNow;
        _mapInfo.ShowMapInfo(_MatchData.GameMapIndex);
        _lossesRule.SetLocalized(
            "Game/UI/Loading/Losses", -_DeathConfig.VehicleDeathPointsPenaltyAmount, _DeathConfig.VehicleDeathPointsRewardAmount);
        ShowTeam(_GameQueryService.AlliedTeamId, schedule);
        ShowTeam(_GameQueryService.HostileTeamId, schedule);
        StartRoutine(FakeBotConnecting(schedule));
    }

    /// <summary>
    /// An id that no slot of its team holds is ignored, and marking a player twice changes nothing
    /// further.
    /// </summary>
    public void MarkPlayerConnected(string playerId) =>
        SlotsOf(_GameQueryService.GetPlayerTeam(playerId)).FirstOrDefault(slot => slot.PlayerId == playerId)?.Loading = false;

    public void OnPlayerLoaded(PlayerLoadedSignal signal) => MarkPlayerConnected(signal.PlayerId);

    protected override void OnDestroyed() => EngineLog.Info("loading panel unsubscribed from signals");

    /// <summary>
    /// Any team other than the allied one maps to the enemy column.
    /// </summary>
    private IReadOnlyList<LoadingPlayerWidget> SlotsOf(byte team) =>
        (team == _GameQueryService.AlliedTeamId ? _allies : _enemies).LoadingPlayersWidgets;

    private void ShowTeam(byte team, Dictionary<string, float> schedule)
    {
        // OrderBy computes each key once, so random keys give a consistent shuffle; the local
        // player gets the fixed key -1 instead.
        var players = _GameQueryService.Players
            .Where(id => _GameQueryService.GetPlayerTeam(id) == team)
            .OrderBy(id => _GameQueryService.IsLocalPlayer(id) ? -1 : World.Random.Value());
        // Zip stops at the shorter side: spare slots stay inactive as they were built, and players
        // beyond the last slot are not shown.
        foreach (var (slot, id) in SlotsOf(team).Zip(players))
        {
            slot.IsActive = true;
            slot.PlayerId = id;
            slot.Nickname = _GameQueryService.GetPlayerNickname(id);
            slot.IsLocalPlayer = _GameQueryService.IsLocalPlayer(id);
            // A bot with delay 0.4 starts as connecting, one with -0.2 as connected. Players
            // outside the schedule take their current status, so a connection made before Setup
            // still shows.
            slot.Loading = schedule.TryGetValue(id, out float delay)
                ? delay > 0
                : !_PlayersLoadingStatusService.GetPlayerConnectionStatus(id);
        }
    }

    private IEnumerator FakeBotConnecting(Dictionary<string, float> schedule)
    {
        float passed = 0;
        // Ascending order lets one running clock serve all bots. With delays -0.2, 0.3 and 0.7,
        // the first is marked without waiting, the second once 0.3 seconds have passed, and the
        // third after only about 0.4 more.
        foreach (var (id, delay) in schedule.OrderBy(bot => bot.Value))
        {
            for (; passed < delay; passed += Clock.RealDelta)
                yield return null;

            MarkPlayerConnected(id);
        }
    }
}
