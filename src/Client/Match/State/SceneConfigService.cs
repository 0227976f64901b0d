/*
 * Gives the room what it needs to know about the map: checkpoints, spawn points and destructible
 * objects. The master sends this once its scene services are loaded, and a client that becomes
 * master later sends it if the room still lacks it. StateService supplies that knowledge from the
 * room's snapshots. Object ids are registered on all clients, master or not.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Match;
using Common.Core.Features.Matchmaker;
using GameServerProtocol;
using GameServerProtocol.Sources.Data.Configs.Scene;

namespace MorvelLib.SharedLogicClient.Gameplay.SceneSettingsService;

/// <summary>Sends the map's configuration to the room, which has no scene. Only the master does so, until the room has it.</summary>
public sealed class SceneConfigService : ILoadableService, IUnloadableService
{
    /// <summary>
    /// The three scene services are optional, as a map may lack them; their part of the
    /// configuration is then null.
    /// </summary>
    [Dependency] private readonly CheckpointsService? _CheckpointsService = null;
    [Dependency] private readonly VehicleSpawnService? _VehicleSpawnService = null;
    [Dependency] private readonly DestructableObjectsService? _DestructableObjectsService = null;
    [Dependency] private readonly ClientMatchData _ClientMatchData = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;
    [Dependency] private readonly StateService _StateService = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;

    public void Load()
    {
        // Not only the master needs the objects' ids: the room's snapshots and other players' hits refer to them.
        _GameQueryService.IdConverter.SetupDestructableObjects(_DestructableObjectsService?.DestrucatleObjectsData);
        // Subscribed before the role is checked, so a change of master is handled from here on.
        _SignalBus.Subscribe<CurrentClientMasterStateChangedSignal>(OnCurrentClientMasterStateChangedSignal, this);
        // The role may have been assigned before this service was loaded, in which case no signal
        // would follow to trigger the sending.
        if (_ClientMatchData.MasterClient)
            SendConfig();
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public void SendConfig()
    {
        var config = new CheckpointsModeSceneConfig
        {
            CheckpointsSceneConfig = new CheckpointsSceneConfig { Checkpoints = _CheckpointsService?.CheckpointsSettings },
            SpawnpointsSceneConfig = new SpawnpointsSceneConfig { Groups = _VehicleSpawnService?.SpawnpointsGroups },
            DestructableObjectsConfig = new() { DestructableObjects = _DestructableObjectsService?.DestrucatleObjectsData },
        };
        // Sent reliably, since the room cannot get the map's data from its own side and nothing
        // here repeats a lost message.
        _MessageSender.SendMessage(new CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig = config }, reliable: true);
    }

    private void OnCurrentClientMasterStateChangedSignal(CurrentClientMasterStateChangedSignal signal)
    {
        // If the first master leaves before the room has confirmed the configuration, its
        // successor sends it. If the confirmation has already come, the new master stays silent.
        if (signal.Master && !_StateService.SceneConfigsReceived)
            SendConfig();
    }
}
