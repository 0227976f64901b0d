namespace Brakmoor.Client.Ui.Battle;

/// <summary>What the news of the player's target means for the player's weapons.</summary>
internal static class FocusTargetExtensions
{
    extension(FocusTargetUpdated focus)
    {
        public bool IsOutOfRange =>
            focus.Target != null && focus.TargetDistance > VehicleController.LocalPlayerVehicle?.WeaponsController?.MaxShootRange;

        public bool WillBeHit => focus is { AimIsValid: true, TargetIsVisible: true } && !focus.IsOutOfRange;
    }
}
