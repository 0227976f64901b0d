namespace Brakmoor.Client.Render.Cameras;

/// <summary>The deck slot that the player looks at in the hangar. The menu camera finds it in the container.</summary>
public interface IObservedSlot
{
    int ObservedSlotIndex { get; }

    /// <summary>Null while the slot is empty or locked.</summary>
    ICameraTarget? ObservedVehicle { get; }
}
