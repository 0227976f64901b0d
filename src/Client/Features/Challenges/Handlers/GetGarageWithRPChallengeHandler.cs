/*
 * Sends the deck's total battle force as a challenge amount. Signals that can change the total
 * only set a flag, and the next update does the sum once, however many signals came in between.
 */
using Assets.Scripts.UI.Menu;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Reports the deck's total battle force, at most once a frame, when it has changed.</summary>
[ChallengeHandler(ChallengeType.GetGarageWithRP)]
public sealed class GetGarageWithRPChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def) : ChallengeHandler(sender, def)
{
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    /// <summary>
    /// Starts at 0, so an empty deck sends nothing at first.
    /// </summary>
    private int _LastRP;
    private bool _isDirty;

    public override void Setup()
    {
        // The |= keeps a change that is still pending when a scene other than the menu loads.
        SignalBus.Subscribe<SceneLoadEndSignal>(signal => _isDirty |= signal.Scene == SceneType.Menu, this);
        Watch<VehicleAddedToDeckSignal>();
        Watch<VehicleRemovedFromDeckSignal>();
        Watch<VehicleEquippedSuspensionChangedSignal>();
        Watch<VehicleWeaponLoadoutChangedSignal>();
        Watch<VehicleAbilityLoadoutChangedSignal>();
        Watch<ItemUpgradedSignal>();
        _EngineEventProvider.OnUpdate += OnUpdate;
    }

    public override void Dispose()
    {
        base.Dispose();
        // The base class only clears SignalBus subscriptions; this event has to be released by
        // hand.
        _EngineEventProvider.OnUpdate -= OnUpdate;
    }

    private void Watch<TSignal>() => SignalBus.Subscribe<TSignal>(_ => _isDirty = true, this);

    private void OnUpdate()
    {
        if (!_isDirty)
            return;

        _isDirty = false;
        // Rounded after adding up: 100.4 and 100.4 give 201, not 200.
        int total = (int)MathF.Round(_VehicleManagementService.VehicleDeckState.VehiclesSlots
            .Where(slot => slot.Unlocked && !string.IsNullOrEmpty(slot.OwnedVehicleId))
            .Sum(slot => _VehicleManagementService.GetOwnedVehicleStats(slot.OwnedVehicleId!).GetBattleForce()));
        if (total == _LastRP)
            return;

        _LastRP = total;
        Send(total);
    }
}
