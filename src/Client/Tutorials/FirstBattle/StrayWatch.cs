using Brakmoor.Client.Content;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Tutorials;

/// <summary>Notices that the player can no longer drive to a ring: they have left the field, or are stuck in it.</summary>
internal sealed class StrayWatch(VehicleController player)
{
    /// <summary>A player who drives for this many seconds without getting this many metres away is stuck.</summary>
    private const float MaxStuckSeconds = 10, MinHeadway = 1;

    private const float MaxDepth = 1;

    private Vector3 _lastPosition = player.CenterPosition;
    private float _stuckSeconds;

    /// <summary>Call every frame.</summary>
    public bool IsStray(float seconds)
    {
        var position = player.CenterPosition;

        // In a dead end, held keys give no throttle.
        var input = player.World.Input;
        if (player.MovementController!.Throttle != 0 || (input.CapturesMouse && input.KeyStick != Vector2.Zero))
            _stuckSeconds += seconds;

        if (Vector3.Distance(position, _lastPosition) > MinHeadway)
        {
            _lastPosition = position;
            _stuckSeconds = 0;
        }
        return _stuckSeconds > MaxStuckSeconds || !IsInField(position);
    }

    private static bool IsInField(Vector3 position) =>
        FirstBattlePlan.Field.Contains(position.X, position.Z) && position.Y > Plateau.Moor(position.X, position.Z) - MaxDepth;
}
