/*
 * Turns the confirmed destruction of vehicles into challenge progress. The base class traces each
 * death to the owner of the killer and calls OnKill only for the local player; the subclasses
 * decide what to send and reset their state in OnBattleStarted. One sends its running count. The
 * other sends each kill singly, with details that it stored under the victim's id when the local
 * hit was signalled.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Features;
using Common.Network;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Match;

/// <summary>Watches for vehicles that the player destroys, as confirmed by the room.</summary>
public abstract class KillChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def) : ChallengeHandler(sender, def)
{
    /// <summary>Resolved on each use: every battle has its own.</summary>
    protected GameQueryService Query => Container.Require<GameQueryService>();

    /// <summary>
    /// An override has to call this one, or neither the battle start nor the deaths reach the
    /// subclass.
    /// </summary>
    public override void Setup()
    {
        SignalBus.Subscribe<GameStartedSignal>(_ => OnBattleStarted(), this);
        SignalBus.Subscribe<DamageableDiedSignal<VehicleController>>(OnVehicleDied, this);
    }

    protected abstract void OnBattleStarted();

    protected abstract void OnKill(VehicleController victim);

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> signal)
    {
        var ids = Query.IdConverter;
        // The killer is a damageable and not a player, so its id is first converted and then
        // resolved to an owner. Without a killer id the death counts for nobody.
        int? killer = signal.KillerId == null ? null : ids.FindDamageableIntId(signal.KillerId);
        if (killer != null && Query.IsLocalPlayer(ids.FindVehicleOwner(killer.Value)))
            OnKill(signal.Damageable);
    }
}

/// <summary>Reports the running count of the player's kills in this battle.</summary>
[ChallengeHandler(ChallengeType.DestroyVehicleOneBattle)]
public sealed class DestroyVehicleOneBattleChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : KillChallengeHandler(sender, def)
{
    private int _VehiclesDestroyedInBattle;

    protected override void OnBattleStarted() => _VehiclesDestroyedInBattle = 0;

    protected override void OnKill(VehicleController victim)
    {
        _VehiclesDestroyedInBattle++;
        // Three kills send 1, 2 and 3, so the values are totals and not increments.
        Send(_VehiclesDestroyedInBattle);
    }
}

/// <summary>Counts kills. The weapon is known only from the local hit, which comes before the room's confirmation.</summary>
[ChallengeHandler(ChallengeType.DestroyVehicle)]
public sealed class DestroyVehicleChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : KillChallengeHandler(sender, def)
{
    /// <summary>A kill this soon after the player's invisibility ended is an ambush.</summary>
    private const int AmbushMilliseconds = 1000;

    /// <summary>
    /// Keyed by victim id: OnLocalDeath adds an entry, OnKill takes it out, and the start of a
    /// battle clears what was never claimed.
    /// </summary>
    private readonly Dictionary<string, LocalDeathDescriptor> _LocalDeathDescriptors = [];
    /// <summary>
    /// Null until an invisibility of the player has ended in this battle, in which case no kill is
    /// an ambush.
    /// </summary>
    private int? _LastInvisibilityEndTimestamp;

    private int RoomTime => Container.Require<TimeSynchronizationService>().CurrentServerTimestamp;

    public override void Setup()
    {
        base.Setup();
        SignalBus.Subscribe<AbilityDisabledSignal>(OnAbilityDisabled, this);
        SignalBus.Subscribe<LocalDamageableDiedSignal>(OnLocalDeath, this);
    }

    protected override void OnBattleStarted()
    {
        _LastInvisibilityEndTimestamp = null;
        _LocalDeathDescriptors.Clear();
    }

    protected override void OnKill(VehicleController victim)
    {
        List<ChallengeParameter> parameters = [];
        // Without a stored local death the kill is still sent, only without parameters.
        if (_LocalDeathDescriptors.Remove(victim.Id, out var death))
        {
            parameters.Add(new(ChallengeParameterType.DestroyedFromInvisibility, $"{death.DestroyedFromInvisibility}"));
            if (!string.IsNullOrEmpty(death.WeaponId))
                parameters.Add(WeaponTypeParameter(death.WeaponId));
        }

        Send(1, parameters);
    }

    private void OnAbilityDisabled(AbilityDisabledSignal signal)
    {
        if (signal.AbilityTypeId == ItemsConstants.InvisibilityAbilityId && Query.IsLocalPlayer(signal.OwnerId))
            _LastInvisibilityEndTimestamp = RoomTime;
    }

    private void OnLocalDeath(LocalDamageableDiedSignal signal)
    {
        if (signal.Damageable is not VehicleController victim)
            return;

        // With an end at 5000, a death at 5400 is an ambush and one at 6000 is not. The cast to
        // long matters because Math.Abs throws for the smallest int.
        bool isAmbush = _LastInvisibilityEndTimestamp is { } end && Math.Abs((long)RoomTime.MillisecondsSince(end)) < AmbushMilliseconds;
        // Keeps the first description if the same victim's local death is signalled again before
        // OnKill has taken it.
        _LocalDeathDescriptors.TryAdd(victim.Id, new LocalDeathDescriptor(signal.KillerWeaponId, isAmbush));
    }

    private readonly record struct LocalDeathDescriptor(string? WeaponId, bool DestroyedFromInvisibility);
}
