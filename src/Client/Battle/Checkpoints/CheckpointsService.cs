/*
 * Keeps two kinds of state: which point each player is in, fed by enter, exit and death signals,
 * and who owns each point, fed by the room's snapshots. Presence changes are recorded for all
 * players but sent only for locally controlled ones. Ownership changes only through snapshots,
 * which also update the views and announce captures. Load must run first, since it subscribes the
 * handlers and creates the points.
 */
using Brakmoor.Client.Battle.Vehicles;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle;

/// <summary>Reports locally controlled vehicles entering and leaving control points, and applies the room's point updates.</summary>
public sealed class CheckpointsService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly Container _container = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly CheckpointsSettings _CheckpointsSettings = null!;
    [Dependency] private readonly CheckpointsConfig _CheckpointsConfig = null!;

    /// <summary>The point each player's vehicle is in, by user id, including remote players.</summary>
    private readonly Dictionary<string, byte?> _CurrentLocalDefendedCheckpointsIds = [];

    /// <summary>
    /// Both lists are indexed by point id and must grow together.
    /// </summary>
    private readonly List<ControlPointData> _CheckpointsData = [];
    private readonly List<CheckpointInfo> _CheckpointInfos = [];

    /// <summary>Raised for every point update from the room, whether or not anything changed.</summary>
    public event Action? OnPointControlChanged;

    /// <summary>
    /// A live view of the list, empty until Load has created the points.
    /// </summary>
    public IReadOnlyList<ControlPointData> CheckPointsData => _CheckpointsData;

    /// <summary>The ids of the map's points.</summary>
    public List<byte> CheckpointsSettings => [.. _CheckpointsSettings.Datas.Select((_, id) => (byte)id)];

    public void Load()
    {
        _SignalBus.Subscribe<VehicleCheckpointEnterSignal>(OnVehicleEntered, this);
        _SignalBus.Subscribe<VehicleCheckpointExitSignal>(OnVehicleLeft, this);
        _SignalBus.Subscribe<CheckpointSnapshotUpdateSignal>(OnSnapshot, this);
        // A death ends the presence locally, without sending an exit message.
        _SignalBus.Subscribe<DamageableDiedSignal<VehicleController>>(signal => Record(signal.Damageable, null), this);
        _SignalBus.Subscribe<ReconnectCompleteSignal>(_ => ReportAll(), this);
        _SignalBus.Subscribe<CurrentClientMasterStateChangedSignal>(OnMasterStateChanged, this);
        CreateCheckpoints();
    }

    /// <summary>
    /// Works because each subscription in Load was made with this service as its owner.
    /// </summary>
    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    /// <summary>
    /// The id is used directly as a list index, so one without a created point throws.
    /// </summary>
    public ICheckpointInfo GetCheckpointInfo(int pointId) => _CheckpointInfos[pointId];

    /// <summary>
    /// Passing TeamConstants.NeutralTeam counts the points nobody owns.
    /// </summary>
    public int GetControlledCount(byte teamID)
    {
        int count = 0;
        foreach (var info in _CheckpointInfos)
            count += info.OwnerTeam == teamID ? 1 : 0;
        return count;
    }

    private void CreateCheckpoints()
    {
        foreach (var (id, settings) in _CheckpointsSettings.Datas.Index())
        {
            // Creation stops at the first missing view; earlier points stay. Skipping just the one
            // would break the match of id and index: without point 1, point 2 would land at index
            // 1.
            if (settings.Position.SceneObject.GetBelow<ControlPointView>() is not { } view)
            {
                EngineLog.Error("CheckpointView not found");
                return;
            }

            _container.BuildUp(view);
            view.Initialize((byte)id);
            view.SetOwner(TeamConstants.NeutralTeam);
            _CheckpointInfos.Add(new CheckpointInfo());
            _CheckpointsData.Add(new ControlPointData(view, _CheckpointsSettings.CheckpointRadius));
        }
    }

    private void OnVehicleEntered(VehicleCheckpointEnterSignal signal)
    {
        // Death has cleared the vehicle's presence, and recording it again would count a wreck as
        // being inside.
        if (!signal.VehicleController.Alive)
            return;

        Record(signal.VehicleController, signal.CheckpointId);
        ReportEnter(signal.VehicleController.OwnerUserId, signal.CheckpointId);
    }

    private void OnVehicleLeft(VehicleCheckpointExitSignal signal)
    {
        // The death handler set up in Load clears a dead vehicle's presence, so its exit is
        // neither recorded nor reported.
        if (!signal.VehicleController.Alive)
            return;

        Record(signal.VehicleController, null);
        ReportExit(signal.VehicleController.OwnerUserId, signal.CheckpointId);
    }

    private void OnMasterStateChanged(CurrentClientMasterStateChangedSignal signal)
    {
        if (signal.Master)
            ReportAll();
    }

    /// <summary>Moves a vehicle's presence from its previous point to its current one.</summary>
    private void Record(VehicleController vehicle, byte? pointId)
    {
        if (vehicle.OwnerUserId is not { } owner)
            return;

        // The old presence is taken back before the new one is added, which keeps the counts
        // balanced. An enemy moving from point 0 to point 2 lowers the first count by 1 and raises
        // the second by 1; entering the same point twice leaves its count unchanged.
        if (PointOf(owner) is { } left)
            CountPresence(vehicle, _CheckpointInfos[left], isInside: false);
        if (pointId is { } entered)
            CountPresence(vehicle, _CheckpointInfos[entered], isInside: true);
        _CurrentLocalDefendedCheckpointsIds[owner] = pointId;
    }

    private void CountPresence(VehicleController vehicle, CheckpointInfo info, bool isInside)
    {
        if (_GameQueryService.IsLocalPlayer(vehicle.OwnerUserId))
            info.LocalPlayerInside = isInside;
        // A count rather than a flag, because several enemies can be inside and one leaving must
        // not hide the others.
        if (vehicle.TeamIndex != _GameQueryService.AlliedTeamId)
            info.EnemyVehicleInsideCount += isInside ? 1 : -1;
    }

    /// <summary>
    /// Null both for an unknown player and for one outside all points, so it stays distinct from
    /// point 0.
    /// </summary>
    private byte? PointOf(string userId) => _CurrentLocalDefendedCheckpointsIds.GetValueOrDefault(userId);

    /// <summary>Resends all presences, which the room may have missed: after a reconnect and after taking over the bots.</summary>
    private void ReportAll()
    {
        // Loops over a copy, so a change to the dictionary during sending cannot invalidate the
        // loop.
        foreach (var (owner, pointId) in _CurrentLocalDefendedCheckpointsIds.ToArray())
        {
            if (pointId is { } inside)
                ReportEnter(owner, inside);
            else
                ReportExit(owner, null);
        }
    }

    private void ReportEnter(string? owner, byte pointId)
    {
        // Remote players are filtered out here, after their presence has been recorded.
        if (_GameQueryService.IsLocallyControlled(owner))
            Send(new VehicleCheckpointEnter { CheckpointId = pointId, PlayerByteId = ByteIdOf(owner) });
    }

    private void ReportExit(string? owner, byte? pointId)
    {
        if (_GameQueryService.IsLocallyControlled(owner))
            Send(new VehicleCheckpointExit { CheckpointId = pointId, PlayerByteId = ByteIdOf(owner) });
    }

    private void Send<T>(T message) where T : GameMessage => _MessageSender.SendMessage(message, reliable: true);

    private byte ByteIdOf(string userId) => _GameQueryService.IdConverter.GetBytePlayerId(userId);

    private void OnSnapshot(CheckpointSnapshotUpdateSignal signal)
    {
        var snapshot = signal.Snapshot;
        // Ignores a snapshot without an id or for a point that has not been created.
        if (snapshot.Id is not { } id || id >= _CheckpointInfos.Count)
            return;

        var info = _CheckpointInfos[id];
        byte owner = snapshot.OwningTeam ?? TeamConstants.NeutralTeam;
        // Must be worked out before OwnerTeam is overwritten below. A neutral or enemy point
        // gaining a new owner is a capture; a point turning neutral, or a repeated snapshot with
        // the same owner, is not.
        bool isCapture = owner != info.OwnerTeam && owner != TeamConstants.NeutralTeam;
        // The cast makes this a float division: 25 points of a maximum of 100 give 0.25. A missing
        // amount counts as 0.
        info.CaptureProgressNormalized = (snapshot.PointsAmount ?? 0) / (float)_CheckpointsConfig.CheckpointsCapturePointsAmountMax;
        info.DefendingTeam = snapshot.DefendingTeam ?? TeamConstants.NeutralTeam;
        // The owner is stored in both records, so readers of CheckPointsData and of
        // GetCheckpointInfo see the same team.
        info.OwnerTeam = _CheckpointsData[id].OwnerTeamIndex = owner;
        _CheckpointsData[id].View.SetOwner(owner);
        // TeamColor is derived from the owning and defending teams, so both must be set by now.
        _CheckpointsData[id].View.SetProgress(info.TeamColor, info.CaptureProgressNormalized);

        // Listeners are told last, so they read the updated state.
        if (isCapture)
            AnnounceCapture(id, owner);
        OnPointControlChanged?.Invoke();
    }

    /// <summary>
    /// Participants are the recorded players, remote ones included, whose current point is this one
    /// and whose team made the capture. A player outside all points never matches, because null
    /// does not equal an id. The list may be empty, and the signal is still fired.
    /// </summary>
    private void AnnounceCapture(byte pointId, byte team)
    {
        if (_CheckpointInfos[pointId].LocalPlayerInside)
            _SignalBus.FireSignal(new CheckpointCapturedByLocalPlayerSignal());

        (byte, string)[] participants =
        [
            .. from player in _CurrentLocalDefendedCheckpointsIds.Keys
               where PointOf(player) == pointId && _GameQueryService.GetPlayerTeam(player) == team
               select (ByteIdOf(player), player),
        ];
        _SignalBus.FireSignal(new CheckpointCaptureScoredSignal(pointId, participants));
    }
}
