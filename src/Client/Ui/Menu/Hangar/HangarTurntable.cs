/*
 * Keeps one slot's model visible and animates the change when the observed slot moves.
 * OnLateUpdate compares the shown slot with the service's index, starts Turn when they differ, and
 * sets which models are active. Turn swings the old model out, switches the shown slot and swings
 * the new one in. It changes rotation through Swing and leaves visibility to OnLateUpdate.
 */
using System.Collections;
using Brakmoor.Client.Ui.Kit;

namespace Menu.VehiclesManagement;

/// <summary>
/// All slots share one turntable, which spins the previous slot out and the observed one in,
/// so the camera never has to leave the middle of the room.
/// </summary>
public sealed class HangarTurntable : Component
{
    private const float LeavingSeconds = .12f, ArrivingSeconds = .45f, LeavingDegrees = 30, ArrivingDegrees = 80;

    private HangarVehicleService? _hangar;
    /// <summary>
    /// Null until the service is ready; the first slot then appears without a turn.
    /// </summary>
    private int? _shownSlot;
    /// <summary>
    /// Allows one turn at a time. A change that comes too late for the running turn starts another
    /// one afterwards.
    /// </summary>
    private bool _isTurning;

    protected override void OnLateUpdate()
    {
        // The scene is loaded before its services.
        if (!ContainerExtensions.GetDependencyIfReady(ref _hangar))
            return;

        _shownSlot ??= _hangar.ObservedSlotIndex;
        if (_shownSlot != _hangar.ObservedSlotIndex && !_isTurning)
            StartRoutine(Turn(_hangar, _shownSlot.Value));

        // Repeated every frame, because a refreshed slot gets a new model that would otherwise
        // stay visible.
        for (int slot = 0; slot < HangarVehicleService.TotalSlotCount; slot++)
            _hangar.GetSlot(slot).ViewObject.IfAlive()?.IsActive = slot == _shownSlot;
    }

    private static void Swing(HangarVehicleService hangar, int slotIndex, float degrees)
    {
        var slot = hangar.GetSlot(slotIndex);
        var point = ContainerHolder.Container.Require<HangarVehicleSettings>().VehiclesSlotPoint[slotIndex];
        // Vehicles rest at their point's rotation and cards at none, matching how
        // HangarVehicleService places them.
        var rest = slot.StoredVehicle == null ? Quaternion.Identity : point.Rotation;
        if (slot.ViewObject.IfAlive()?.Transform is { } view)
            view.TeleportTo(view.Position, Quaternion.Yaw(degrees) * rest);
    }

    private IEnumerator Turn(HangarVehicleService hangar, int from)
    {
        _isTurning = true;
        // Slot 1 to 3 gives 1; wrapping from 4 to 0 gives -1.
        int way = Math.Sign(hangar.ObservedSlotIndex - from);
        yield return this.Run(LeavingSeconds, t => Swing(hangar, from, way * LeavingDegrees * Ease.In(t)));

        // Read again, since the observed slot may have changed while the old model was leaving.
        int to = hangar.ObservedSlotIndex;
        _shownSlot = to;
        // Returns the old model to its resting angle, as it is about to be hidden.
        Swing(hangar, from, 0);
        // The factor runs from -1 to 0, so the model starts 80 degrees to one side and ends at
        // rest.
        yield return this.Run(ArrivingSeconds, t => Swing(hangar, to, way * ArrivingDegrees * (Ease.Out(t) - 1)));
        _isTurning = false;
    }
}
