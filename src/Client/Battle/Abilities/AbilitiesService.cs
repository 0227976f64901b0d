using Brakmoor.Client.Battle;
using Common.Core.Features.Stats;
using Common.Network;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Gameplay.Abilities;

namespace Gameplay.Abilities;

/// <summary>
/// Runs the active abilities of a battle. The local player's start at once, are timed here and reported to the room;
/// everybody else's follow the room's snapshots.
/// </summary>
public sealed class AbilitiesService : ILoadableService, IUnloadableService
{
    /// <summary>How long snapshots that predate a use may still arrive (s).</summary>
    private const float ConfirmationTimeout = 1;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    private readonly Dictionary<string, AbilityDescriptor> _AbilitiesInfosMap = [];
    private readonly Dictionary<string, AbilityHandler> _CurrentAbilityHandlersMap = [];
    private readonly Dictionary<string, AbilityStatus> _AbilityStatusMap = [];
    private bool _DisconnectLock;

    private MatchDataIdConverter Ids => _GameQueryService.IdConverter;

    /// <summary>Lists the objects with health that an ability creates.</summary>
    /// <param name="abilityService">Supplies the buffed stats during a battle; null while a match is put together.</param>
    public static IReadOnlyList<AbilityDamageableDescriptor> GetAbilityDamageablesDescriptors(
        string ownerId, string abilityId, string abilityTypeId, int tier, int upgradeLevel, AbilitiesService? abilityService) =>
        AbilityRegistry.CreateProvider(abilityTypeId).GetDescriptors(ownerId, abilityId, abilityTypeId, tier, upgradeLevel, abilityService);

    public void Load()
    {
        BuildAbilitiesMaps();
        _SignalBus.Subscribe<UseAbilitySignal>(OnUseAbility, this);
        _SignalBus.Subscribe<AbilitySnapshotUpdateSignal>(OnAbilitySnapshotUpdate, this);
        _SignalBus.Subscribe<ReconnectStartedSignal>(_ => _DisconnectLock = true, this);
        _SignalBus.Subscribe<ReconnectCompleteSignal>(_ => _DisconnectLock = false, this);
        _EngineEventProvider.OnUpdate += OnUpdate;
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        _EngineEventProvider.OnUpdate -= OnUpdate;
        foreach (var handler in _CurrentAbilityHandlersMap.Values.ToList())
            Release(handler);
    }

    public StatsController GetAbilityStats(string abilityId) => _AbilitiesInfosMap[abilityId].Stats;

    /// <summary>Returns the stats of a vehicle's abilities, which become children of the vehicle's so that its buffs reach them.</summary>
    public IEnumerable<StatsController> ConstructAbilities(List<AbilityData> vehicleAbilities) =>
        vehicleAbilities.Select(ability => _AbilitiesInfosMap.GetValueOrDefault(ability.AbilityId)?.Stats).OfType<StatsController>();

    /// <summary>Ends one of the local player's abilities early, if it is running.</summary>
    public void OnDisableAbility(string abilityId)
    {
        if (_CurrentAbilityHandlersMap.ContainsKey(abilityId))
            DisableAbility(abilityId, broadcast: true);
    }

    /// <summary>The room scales a shield's base health by this percentage, which is how buffs reach it.</summary>
    private static int HealthMultiplierOf(StatsController stats) => stats.TryGetStatRawValue(StatId.ShieldDurability, out float raw)
        ? (int)MathF.Round(stats.GetStatValue<float>(StatId.ShieldDurability) / raw * 100)
        : 100;

    private void BuildAbilitiesMaps()
    {
        foreach (var player in _MatchData.PlayersData)
            foreach (var vehicle in player.Vehicles)
                foreach (var ability in vehicle.Abilities)
                {
                    if (CreateStats(player.UserId, ability) is not { } stats)
                    {
                        EngineLog.Warning($"The ability {ability.AbilityId} has an invalid record and is ignored.");
                        continue;
                    }

                    _AbilitiesInfosMap.Add(ability.AbilityId, new AbilityDescriptor(
                        player.UserId, Ids.GetByteVehicleId(vehicle.VehicleId), ability.AbilityTypeId, ability.Tier, ability.UpgradeLevel,
                        ability.AbilityId, stats));
                    if (_GameQueryService.IsLocalPlayer(player.UserId))
                        _AbilityStatusMap.Add(ability.AbilityId, new AbilityStatus(ability.AbilityId));
                }
    }

    /// <summary>Returns null for an invalid record. Records come from other players, and their ids become resource paths.</summary>
    private StatsController? CreateStats(string ownerId, AbilityData ability)
    {
        if (!AbilityRegistry.Contains(ability.AbilityTypeId))
            return null;

        var config = new StatsDescriptor(ability.AbilityTypeId, ItemType.Ability, ability.Tier, ability.UpgradeLevel);
        var stats = _StatsService.CreateStatsController(config);
        if (!stats.StatExists(StatId.AbilityDuration))
            return null;

        var expected = GetAbilityDamageablesDescriptors(
            ownerId, ability.AbilityId, ability.AbilityTypeId, ability.Tier, ability.UpgradeLevel, abilityService: null);
        return expected.Select(item => item.Id).SequenceEqual(ability.Damageables.Select(item => item.DamageableId)) ? stats : null;
    }

    private AbilityHandler CreateAbilityHandler(string abilityId)
    {
        var ability = _AbilitiesInfosMap[abilityId];
        var handler = AbilityRegistry.CreateHandler(ability.AbilityTypeId);
        var damageables = GetAbilityDamageablesDescriptors(
            ability.OwnerId, abilityId, ability.AbilityTypeId, ability.Tier, ability.UpgradeLevel, this);
        handler.Setup(ability, Ids.GetVehicle(ability.VehicleId).ChassisId, damageables);
        ContainerHolder.Inject(handler);
        return handler;
    }

    private void OnUseAbility(UseAbilitySignal signal)
    {
        if (_DisconnectLock)
            return;

        EngineLog.Info($"use ability {signal.AbilityId}");
        var status = _AbilityStatusMap[signal.AbilityId];
        if (status.InUse || status.CooldownValue > 0)
        {
            EngineLog.Warning(FormattableString.Invariant(
                $"can't use ability, in use: {status.InUse}, cooldown {status.CooldownValue}, duration {status.DurationValue}"));
            return;
        }

        var handler = CreateAbilityHandler(signal.AbilityId);
        if (handler.UseAbility())
            StartUse(status, handler);
        else
            handler.DeInit();
    }

    private void StartUse(AbilityStatus status, AbilityHandler handler)
    {
        _CurrentAbilityHandlersMap.Add(status.AbilityId, handler);
        status.InUse = true;
        status.DurationValue = handler.Stats.GetStatValue<float>(StatId.AbilityDuration);
        status.IsConfirmed = false;
        status.ConfirmationWait = ConfirmationTimeout;

        var use = new AbilityUsed
        {
            AbilityId = Ids.GetAbilityIntId(status.AbilityId),
            Duration = (int)MathF.Round(status.DurationValue * 1000),
            Timestamp = TimeSynchronizationService.ServerTimestamp,
            DamageableHPMultiplier = HealthMultiplierOf(handler.Stats),
        };
        _MessageSender.SendMessage(use, reliable: true);
        _SignalBus.FireSignal(new AbilityUsedSignal(handler.TypeId));
    }

    private void OnUpdate()
    {
        float deltaTime = _EngineEventProvider.World.Clock.Delta;
        foreach (var status in _AbilityStatusMap.Values)
        {
            if (status.CooldownValue > 0)
            {
                status.CooldownValue -= deltaTime;
                _SignalBus.FireSignal(new AbilityCooldownUpdatedSignal(status.AbilityId, status.CooldownValue));
            }

            if (status.InUse)
                UpdateUse(status, deltaTime);
        }
    }

    private void UpdateUse(AbilityStatus status, float deltaTime)
    {
        // The room times the ability itself and needs no message.
        if (status.DurationValue <= 0)
        {
            DisableAbility(status.AbilityId, broadcast: false);
            return;
        }

        if (status.ConfirmationWait > deltaTime)
            status.ConfirmationWait -= deltaTime;
        else
            StopWaiting(status);

        status.DurationValue -= deltaTime;
        _SignalBus.FireSignal(new AbilityDurationUpdatedSignal(status.AbilityId, status.DurationValue));
    }

    private void StopWaiting(AbilityStatus status)
    {
        if (status.ConfirmationWait <= 0)
            return;

        status.ConfirmationWait = 0;
        _CurrentAbilityHandlersMap[status.AbilityId].FollowSnapshots();
    }

    private void DisableAbility(string abilityId, bool broadcast)
    {
        var status = _AbilityStatusMap[abilityId];
        var handler = _CurrentAbilityHandlersMap[abilityId];
        status.InUse = false;
        status.DurationValue = 0;
        _SignalBus.FireSignal(new AbilityDurationUpdatedSignal(abilityId, 0));
        status.CooldownValue = handler.Stats.GetStatValue<float>(StatId.AbilityCooldown);
        _SignalBus.FireSignal(new AbilityCooldownUpdatedSignal(abilityId, status.CooldownValue));

        Release(handler);
        _SignalBus.FireSignal(new AbilityDisabledSignal(handler.TypeId, handler.OwnerId));
        if (broadcast)
            _MessageSender.SendMessage(new DisableAbility { AbilityId = Ids.GetAbilityIntId(abilityId) }, reliable: true);
    }

    private void Release(AbilityHandler handler)
    {
        _CurrentAbilityHandlersMap.Remove(handler.AbilityId);
        if (_GameQueryService.IsLocalPlayer(handler.OwnerId))
            handler.DisableAbility();
        else
            handler.DisableAbilityRemote();

        handler.DeInit();
    }

    private void OnAbilitySnapshotUpdate(AbilitySnapshotUpdateSignal signal)
    {
        if (signal.Snapshot is not { Id: { } id, Active: { } isActive } || Ids.FindAbilityOwner(id) == null)
            return;

        string abilityId = Ids.GetAbilityStringId(id);
        if (_AbilityStatusMap.TryGetValue(abilityId, out var status))
            ApplyLocalSnapshot(status, isActive);
        else if (_AbilitiesInfosMap.ContainsKey(abilityId))
            ApplyRemoteSnapshot(abilityId, isActive);
    }

    private void ApplyLocalSnapshot(AbilityStatus status, bool isActive)
    {
        if (!status.InUse)
            return;

        if (isActive)
        {
            status.IsConfirmed = true;
            StopWaiting(status);
        }
        else if (status.ConfirmationWait <= 0)
        {
            // An unconfirmed use may still be on its way, so the room is told that it is over.
            EngineLog.Info($"disable ability {status.AbilityId} from snapshot");
            DisableAbility(status.AbilityId, broadcast: !status.IsConfirmed);
        }
    }

    private void ApplyRemoteSnapshot(string abilityId, bool isActive)
    {
        var running = _CurrentAbilityHandlersMap.GetValueOrDefault(abilityId);
        if (isActive && running == null)
        {
            var handler = CreateAbilityHandler(abilityId);
            _CurrentAbilityHandlersMap.Add(abilityId, handler);
            handler.UseAbilityRemote();
            handler.FollowSnapshots();
        }
        else if (!isActive && running != null)
        {
            EngineLog.Info($"disable ability {abilityId} from snapshot");
            Release(running);
            _SignalBus.FireSignal(new AbilityDisabledSignal(running.TypeId, running.OwnerId));
        }
    }
}
