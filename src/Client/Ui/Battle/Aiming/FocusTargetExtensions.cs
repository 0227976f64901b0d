/*
 * Derives range and hit prediction from a focus update and the local vehicle's current weapons.
 */
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Interprets a focus update for the local player's weapons.</summary>
internal static class FocusTargetExtensions
{
    extension(FocusTargetUpdated focus)
    {
        // Without a vehicle or weapons the range is null and the comparison false, so the target
        // counts as in range.
        public bool IsOutOfRange =>
            focus.Target != null && focus.TargetDistance > VehicleController.LocalPlayerVehicle?.WeaponsController?.MaxShootRange;

        public bool WillBeHit => focus is { AimIsValid: true, TargetIsVisible: true } && !focus.IsOutOfRange;
    }
}
