/*
 * Listens for damage signals between Load and Unload. When the vehicle that dealt the damage
 * belongs to the local player, OnHit registers a timed effect for it, and that effect sends a heal
 * message on each tick.
 */
using Brakmoor.Client.Battle;
using GameServerProtocol;

namespace Gameplay.PassiveAbilities;

/// <summary>Heals the local player's vehicle for a while after each of its hits. No battle loads it, or every hit would heal.</summary>
public sealed class VampirismPassiveAbility : ILoadableService, IUnloadableService
{
    /// <summary>In seconds.</summary>
    private const float HealingTime = 5, TickRate = 0.1f;

    /// <summary>
    /// Per tick, not per hit: 5 seconds at 0.1 seconds a tick make about 50 ticks, so one hit heals
    /// about 500.
    /// </summary>
    private const float HealAmount = 10;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly PassiveAbilitiesService _PassiveAbilitiesService = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;

    public void Load() => _SignalBus.Subscribe<ApplyDamageRawSignal>(OnHit, this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    /// <summary>
    /// The signal names the vehicle by a string, which the timed effect takes, while the owner
    /// lookup and the heal message need the integer id.
    /// </summary>
    private void OnHit(ApplyDamageRawSignal hit)
    {
        var ids = _GameQueryService.IdConverter;
        int vehicleId = ids.GetDamageableIntId(hit.InstigatorVehicleId);
        if (_GameQueryService.IsLocalPlayer(ids.FindVehicleOwner(vehicleId)))
            _PassiveAbilitiesService.AddPassiveTimedEffect(new HealingEffect(_MessageSender, hit.InstigatorVehicleId, vehicleId));
    }

    private sealed class HealingEffect(IMessageSender messageSender, string vehicle, int vehicleId)
        : TickableTimedEffect(HealingTime, TickRate, vehicle)
    {
        protected override void OnTick() =>
            messageSender.SendMessage(new HealDamageable { DamageableId = vehicleId, HealAmount = HealAmount }, reliable: true);
    }
}
